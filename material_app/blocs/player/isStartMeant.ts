import { Bloc } from 'shared/blocs/bloc/Bloc.ts'

/** A media key starts a film that rests, also behind another page. While the whole app is hidden, that is meant. */
export const isStartMeant = (page: string | undefined): boolean => document.hidden && Bloc.pageOnScreen() === page
