import type { Requests } from '@/App/network/requests';
import { account } from '@/App/network/account';
import { commonUIPart } from '@/App/store/slices/commonUI';
import { contentCachePart } from '@/App/store/slices/contentCache';
import { sessionPart } from '@/App/store/slices/session';
import { userPreferencesPart } from '@/App/store/slices/userPreferences';

/**
 * The declarations of all server requests. Their order counts where two declare the same slot: the later one holds.
 * A new feature adds its line; slots, workers and selectors come from the declaration itself.
 */
const declarations: readonly Pick<Requests<any>, 'parts' | 'workers'>[] = [account];

export const slices = [commonUIPart, sessionPart, userPreferencesPart, contentCachePart];

export const parts = [...declarations.flatMap(declared => declared.parts), ...slices];
export const workers = declarations.flatMap(declared => declared.workers);
