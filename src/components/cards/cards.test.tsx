/*
 * Tests the cards through what a user sees and presses: checkboxes, radio buttons, links and
 * visible texts. The callbacks are mocks that store nothing, so a card's props stay as they were
 * until a test renders it again. Several expectations depend on that.
 */
import { render, screen, userEvent } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Linking } from 'react-native';
import { Provider } from 'react-redux';
import { store } from '@/base/store/store';
import { startApplication } from '../../../testing/application';
import { AnnouncementCard } from './AnnouncementCard';
import { MemberCard } from './MemberCard';
import { MyRecordPersonalCard, type RecordEntry } from './MyRecordPersonalCard';
import { SelectFacilityCard, type FacilityItem } from './SelectFacilityCard';
import { UserCard } from './UserCard';

/**
 * Two calls with the same id give equal but separate objects, so the card has to recognise a
 * record by its id. The single coding means that the record has a name but no logo.
 */
const record = (id: string): RecordEntry => ({
  resource: { id, type: [{ text: 'Summary', coding: [{ code: `Visit ${id}` }] }] },
});

describe('a record with a checkbox', () => {
  const setSelectedRecords = jest.fn();
  const onAttachmentClick = jest.fn();
  // The mocks are shared by the tests of this block, so their calls must be cleared for the exact
  // counts to hold.
  beforeEach(() => jest.clearAllMocks());

  const draw = (selectedRecords: RecordEntry[]) =>
    render(
      <MyRecordPersonalCard
        item={record('7')}
        isSelectRecord
        {...{ selectedRecords, setSelectedRecords, onAttachmentClick }}
      />,
    );
  const box = () => screen.getByRole('checkbox');

  it('is checked if it is selected already, and is removed from the selection when it is unchecked', async () => {
    await draw([record('1'), record('7')]);
    expect(box()).toBeChecked();
    await userEvent.press(box());
    expect(box()).not.toBeChecked();
    // The outer array holds the calls, the next one the arguments of the call, and the innermost
    // is the new selection: one call, with record 1 left.
    expect(setSelectedRecords.mock.calls).toEqual([[[record('1')]]]);
  });

  it('is added once, and an unchecked record that the list no longer has changes nothing', async () => {
    await draw([]);
    await userEvent.press(box());
    expect(setSelectedRecords.mock.calls).toEqual([[[record('7')]]]);
    // The `selectedRecords` prop is still the empty list, because the mock didn't store the first
    // press. Unchecking therefore finds nothing to remove, and the count stays at one call.
    await userEvent.press(box());
    expect(box()).not.toBeChecked();
    expect(setSelectedRecords).toHaveBeenCalledTimes(1);
  });

  it('opens the attachment with the name of the service as the title', async () => {
    await draw([]);
    await userEvent.press(screen.getByText('1 attachment'));
    expect(onAttachmentClick).toHaveBeenCalledWith({ _query: 'userRecord', encounterId: '7' }, 'Visit 7');
  });
});

// Each row has a description, the fields of the facility and the expected label. The first gives
// both a text and a number to show that the text wins; the second uses 0 to show that zero isn't
// treated as a missing distance.
it.each<[string, FacilityItem, string]>([
  [
    'the distance text of the server',
    { extension: [{ url: 'distance', valueString: '3 km away' }], distance: 3 },
    'Clinic, 3 km away',
  ],
  ['a distance in kilometres', { distance: 0 }, 'Clinic, 0 km'],
  ['no distance', {}, 'Clinic'],
])('a facility shows %s', async (_, item, label) => {
  await render(<SelectFacilityCard item={{ facilityName: 'Clinic', ...item }} onSelectRow={() => {}} />);
  expect(screen.getByRole('radio', { name: label })).toBeVisible();
});

// Each row has a message and the text that is visible, link included. In the third, the words are
// absent from the message, so the link follows at its end after a space.
it.each([
  ['Please ask our call centre for help.', 'Please ask our call centre for help.'],
  ['The call centre helps, the call centre books.', 'The call centre helps, the '],
  ['Under review.', 'Under review. call centre'],
])('a message about a profile has a link to the call centre: %s', async (message, visibleText) => {
  // Replaced so that no dialler is opened and the link can be checked.
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue();
  await startApplication();
  await render(<UserCard profileStatusMsg={message} />, {
    wrapper: ({ children }: PropsWithChildren) => <Provider store={store as never}>{children}</Provider>,
  });
  expect(screen.getByText(visibleText.trim())).toBeVisible();
  await userEvent.press(screen.getByRole('link', { name: 'call centre' }));
  // The number itself isn't fixed here: only digits, with an optional plus in front, may follow
  // `tel:`.
  expect(openURL).toHaveBeenCalledWith(expect.stringMatching(/^tel:\+?\d+$/));
});

it('each button of a member card calls its own function only', async () => {
  const pressed: string[] = [];
  // Makes a handler that notes its name. Inside this test it hides the `record` helper above.
  const record = (name: string) => () => void pressed.push(name);
  await render(
    <MemberCard
      item={{ resource: { resourceType: 'Patient', name: [{ text: 'sara ali' }] } }}
      onDetailClick={record('details')}
      onPressEdit={record('edit')}
      onPressRemove={record('remove')}
    />,
  );
  // The name is given as "sara ali" but looked up as "Sara Ali", so this also checks the capitals.
  // A press that reached a second handler would add an extra entry to the list.
  for (const text of ['Edit', 'Remove', 'Sara Ali']) await userEvent.press(screen.getByText(text));
  expect(pressed).toEqual(['edit', 'remove', 'details']);
});

test('a page outside this repository shows its announcement, and the close button hides it', async () => {
  // The page owns the visibility. The mock only notes the request to hide the card, so the test
  // has to render again with false before the card can disappear.
  const setAnnouncementCardVisible = jest.fn();
  const draw = (announcementCardVisible: boolean) => (
    <AnnouncementCard
      theme={{}}
      data={{
        announcementCardObj: { text: { en: 'Closed on Friday' }, dismissable: true },
        announcementCardVisible,
        setAnnouncementCardVisible,
      }}
    />
  );
  const { rerender } = await render(draw(true));
  await userEvent.press(screen.getByRole('button', { name: 'Close' }));
  expect(setAnnouncementCardVisible).toHaveBeenCalledWith(false);
  await rerender(draw(false));
  expect(screen.queryByText('Closed on Friday')).toBeNull();
});
