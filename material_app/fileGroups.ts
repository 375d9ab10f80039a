/**
 * Which pages share a file, by their folders in `views`. What several of them need comes with the first of these
 * lines, and everybody after it loads that file too: whoever comes first in the app stands first here.
 */
const roads: readonly (readonly [name: string, ...folders: string[]])[] = [
  ['language', 'pages/SelectLanguage'],
  ['home', 'pages/Home'],
  ['intro', 'pages/Intro'],
  ['welcome', 'pages/Authentication', 'pages/AdditionalInformation', 'pages/InstallPwa'],
  ['titles', 'components/Downloads', 'pages/Stories', 'pages/Titles'],
  ['boxes', 'pages/Boxes', 'pages/LeitnerRoot', 'pages/Leitners', 'pages/Words'],
  ['exam', 'pages/Exam'],
  ['player', 'pages/VideoPlayer'],
  [
    'lists',
    'pages/(HomeMore|LearnByYoutube|MediaFinder|MediaLibrary|Playlists|RecentlyPlayed|Search|SocialMedia|VideoRoot|Downloads)',
  ],
  [
    'account',
    'pages/(Account|ControlCenter|DailyGoal|DeleteAccount|ForceUpdatePage|KnowledgeMap|Notifications|ReviewState|Settings|HowAppsWork)',
  ],
  ['tutorials', 'pages/Tutorials'],
  ['rewards', 'pages/Affiliate'],
  ['sheets', 'components'],
]

export const fileGroups = [
  // Without what its libraries offer and only later pages use.
  { name: 'start', tags: ['$initial' as const], priority: roads.length + 1, includeDependenciesRecursively: false },
  ...roads.map(([name, ...folders], i) => ({
    name,
    test: new RegExp(`material_app/views/(${folders.join('|')})/`),
    priority: roads.length - i,
  })),
]
