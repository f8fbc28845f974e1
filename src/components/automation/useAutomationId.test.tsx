/*
 * Renders real headers, titles and buttons and compares the automation ids that end up on screen,
 * first for plain components and then inside a `SensitiveView`. Both tests read the ids through
 * one helper, so the expected lists are in the order of first appearance.
 */
import { render, screen } from '@testing-library/react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { showTexts } from '@/base/texts/text';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { ThemedSubmitButton } from '../buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '../buttons/ThemedTransparentButton';
import { OverlayTitle } from '../dialogs/Overlay';
import { HeaderWithIcons } from '../headers/HeaderWithIcons';
import { renderAutomationIDs } from './ids';
import { TextWithAutomationId } from './TextWithAutomationId';

/**
 * The pattern matches every non-empty id. Hidden elements are included because otherwise ids on
 * views hidden from screen readers would be missing. An id that occurs on several elements is kept
 * once, at its first place.
 */
const identifiers = () =>
  screen
    .queryAllByTestId(/./, { includeHiddenElements: true })
    .map(({ props }) => props.testID)
    .filter((id, index, all) => all.indexOf(id) === index);

it('a label is its own automation id, unless the component gets another id', async () => {
  await render(
    <>
      <HeaderWithIcons
        headerTitle="My family"
        leftImage={CommonImages.ARROW_LEFT}
        rightImage1={CommonImages.ICON_SHARE}
        rightText="Add new"
      />
      <OverlayTitle>Who is it for?</OverlayTitle>
      <ThemedSubmitButton title="Book now" />
      <ThemedTransparentButton title="Not now" textAutomationID={renderAutomationIDs('later')} />
    </>,
  );
  expect(identifiers()).toEqual([
    'zeko_home_automation_back_arrow',
    'Myfamily',
    'Addnewimage',
    'Addnewtext',
    'Whoisitfor?',
    'Booknow',
    'later',
  ]);
});

// One button title is registered as an app text first, so it alone keeps its id; the greeting and
// the test name are treated as personal.
it('masked texts get no automation id, unless they are fixed texts of the app', async () => {
  showTexts('en', { 'Visit.cancel': 'Cancel visit' });
  await render(
    <SensitiveView>
      <OverlayTitle>Hello Layla!</OverlayTitle>
      <ThemedSubmitButton title="Cancel visit" />
      <TextWithAutomationId>Blood test of 12 May</TextWithAutomationId>
    </SensitiveView>,
  );
  expect(identifiers()).toEqual(['Cancelvisit']);
});
