const views = (...folders: string[]) => new RegExp(`material_app/views/(${folders.join('|')})/`)

/**
 * What shares a file. What several of these need comes with the first one, and everybody after it loads that file too:
 * whoever comes first in the app stands first here.
 */
const roads: readonly (readonly [name: string, modules: RegExp])[] = [
  ['language', views('pages/SelectLanguage')],
  // Home has none, and would bring them along.
  ['menus', /react-aria-components\/dist\/private\/Menu/],
  // It follows the first page at once, whichever that is.
  ['background', /material_app\/(blocs\/exam\/ExamAnswers|start\/followDownloads)/],
  ['home', views('pages/Home')],
  ['intro', views('pages/Intro')],
  ['welcome', views('pages/Authentication', 'pages/AdditionalInformation', 'pages/InstallPwa')],
  ['titles', views('components/Downloads', 'pages/Stories', 'pages/Titles')],
  ['boxes', views('pages/Boxes', 'pages/LeitnerRoot', 'pages/Leitners', 'pages/Words')],
  ['exam', views('pages/Exam')],
  ['player', views('pages/VideoPlayer')],
  [
    'lists',
    views(
      'pages/(HomeMore|LearnByYoutube|MediaFinder|MediaLibrary|Playlists|RecentlyPlayed|Search|SocialMedia|VideoRoot|Downloads)',
    ),
  ],
  [
    'account',
    views(
      'pages/(Account|ControlCenter|DailyGoal|DeleteAccount|ForceUpdatePage|KnowledgeMap|Notifications|ReviewState|Settings|HowAppsWork)',
    ),
  ],
  ['tutorials', views('pages/Tutorials')],
  ['rewards', views('pages/Affiliate')],
  ['sheets', views('components')],
]

export const fileGroups = [
  // Without what its libraries offer and only later pages use.
  { name: 'start', tags: ['$initial' as const], priority: roads.length + 1, includeDependenciesRecursively: false },
  ...roads.map(([name, test], i) => ({ name, test, priority: roads.length - i })),
]
