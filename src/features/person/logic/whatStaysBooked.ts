import type { Patient } from 'fhir/r4';
import { store } from '@/base/store/handle';
import { comma } from '@/base/texts/language';
import { getLocalizedText } from '@/base/texts/text';
import { readStillBooked, type StillBooked } from '../shared/stillBooked';

const plain = (name = '') => name.trim().replace(/\s+/g, ' ').toLowerCase();
const nameOf = ({ name }: Patient) =>
  plain(name?.[0]?.text ?? [...(name?.[0]?.given ?? []), name?.[0]?.family].join(' '));

/** Whether something may be this relative's: a name that is written differently is rather shown than missed. */
function mayBeOf(relative: Patient) {
  const own = nameOf(relative);
  const { userProfileList } = store.getState().userReducer.loggedInUser;
  const others = userProfileList.map(({ resource }) => nameOf(resource)).filter(name => name && name !== own);
  return ({ userName }: StillBooked) => !others.includes(plain(userName));
}

/**
 * What somebody has to know before a relative is removed, or, without one, the whole account. Where nobody can say what
 * is booked, the warning comes all the same.
 */
export async function whatStaysBooked(relative?: Patient) {
  const all = await readStillBooked().catch(() => []);
  const lines = (relative ? all.filter(mayBeOf(relative)) : all).map(({ what, when }) =>
    [what, when].filter(Boolean).join(comma()),
  );
  // Several stand one below the other, and a long one breaks: a dot shows where each begins.
  const list =
    lines.length > 1 ? lines.map(line => `\n• ${line}`).join('') : lines.map(line => `${line}.`).join('');
  return [list && getLocalizedText('StillBooked.list', { list }), getLocalizedText('StillBooked.stays')]
    .filter(Boolean)
    .join('\n\n');
}
