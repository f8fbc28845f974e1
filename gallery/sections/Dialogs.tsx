/*
 * Shows the app's dialogs, each opened from its own OpenableExample, which passes down whether it
 * is open and a function to close it. Every answer in a dialog calls that same function, so an
 * example ends in the closed state whichever button is pressed. The leave confirmation works
 * differently: it has no visible flag and is started by a call to leaveAfterConfirming.
 */
import { useEffect } from 'react';
import { Text } from 'react-native';
import { leaveAfterConfirming } from '@/base/navigation/unsavedChanges';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { DialogModal } from '@/components/dialogs/DialogModal';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { FocusedScreen } from '../FocusedScreen';
import { OpenableExample } from '../OpenableExample';
import { sampleText, longText } from '../samples';

/** A page with unsaved input, which the user leaves. */
function LeavingPage({ isLeaving, onLeave }: { isLeaving: boolean; onLeave: () => void }) {
  // The call is made in an effect, after the render, when LeaveConfirmation below is already
  // mounted. React runs a child's effects before those of its parent, so anything the child sets
  // up in an effect is ready by then.
  useEffect(() => {
    // Asks once each time isLeaving turns from false to true. Turning back to false does nothing,
    // and the next opening asks again. The effect depends on isLeaving alone, so a render that
    // brings a new onLeave function doesn't raise the question a second time.
    if (isLeaving) leaveAfterConfirming(onLeave);
  }, [isLeaving]);
  // Stays mounted while nobody is leaving, since the question comes through leaveAfterConfirming
  // and not through a prop. isUnsaved is fixed to true, so the page counts as having input to
  // lose.
  return <LeaveConfirmation isUnsaved />;
}

export default function Dialogs() {
  // Spread whole into the dialog with two answers. The message and the tall dialog take only the
  // title, the first to show a dialog without a description and the second to put longText in its
  // place.
  const question = {
    title: sampleText('Remove this address?', 'هل تريد حذف هذا العنوان؟'),
    description: sampleText('You can add it again at any time.', 'يمكنك إضافته مرة أخرى في أي وقت.'),
  };
  // Serves as the left answer in two dialogs and as the separate primary button below the three
  // answers in another.
  const cancel = sampleText('Cancel', 'إلغاء');
  const remove = sampleText('Remove', 'حذف');
  const { text, typography } = useTokenizedTheme();
  // The hook is called at the top of the page because hooks can't be called inside the render
  // functions below. The resulting style is shared by the text of both DialogModals.
  const body = [typography.content_regular, { padding: 16, color: text.text_body }];
  // The last DialogModal turns off dismissal by the overlay and passes neither a close button nor
  // onCloseClick. The button in its footer is therefore the only part given the close function,
  // and must keep it for the example to close.
  return (
    <>
      <OpenableExample name="LeaveConfirmation">
        {(isOpen, close) => (
          <FocusedScreen>
            <LeavingPage isLeaving={isOpen} onLeave={close} />
          </FocusedScreen>
        )}
      </OpenableExample>
      <OpenableExample name="ConfirmationModal two answers">
        {(isOpen, close) => (
          <ConfirmationModal
            isvisible={isOpen}
            {...question}
            leftBtTitle={cancel}
            onLeftButtonClcik={close}
            rightBtTitle={remove}
            onRighButtonClick={close}
          />
        )}
      </OpenableExample>
      <OpenableExample name="ConfirmationModal three answers and a button">
        {(isOpen, close) => (
          <ConfirmationModal
            isvisible={isOpen}
            title={sampleText('You have two carts', 'لديك سلتان')}
            description={sampleText(
              'The cart on this phone and the one in your account hold different items. Which one would you like to go on with?',
              'تحتوي السلة على هذا الهاتف والسلة في حسابك على منتجات مختلفة. بأيّهما تود المتابعة؟',
            )}
            leftBtTitle={sampleText('Keep both', 'الاحتفاظ بهما')}
            onLeftButtonClcik={close}
            rightBtTitle={sampleText('This phone', 'هذا الهاتف')}
            onRighButtonClick={close}
            thirdBtTitle={sampleText('My account', 'حسابي')}
            onThirdButtonClick={close}
            primaryButtonTitle={cancel}
            onPrimaryButtonClick={close}
          />
        )}
      </OpenableExample>
      <OpenableExample name="ConfirmationModal message">
        {(isOpen, close) => (
          <ConfirmationModal
            isvisible={isOpen}
            title={question.title}
            leftBtTitle={sampleText('OK', 'حسنًا')}
            onLeftButtonClcik={close}
          />
        )}
      </OpenableExample>
      <OpenableExample name="ConfirmationModal higher than the screen">
        {(isOpen, close) => (
          <ConfirmationModal
            isvisible={isOpen}
            title={question.title}
            description={longText()}
            leftBtTitle={cancel}
            onLeftButtonClcik={close}
            rightBtTitle={remove}
            onRighButtonClick={close}
          />
        )}
      </OpenableExample>
      <OpenableExample name="DialogModal">
        {(isOpen, close) => (
          <DialogModal
            isVisible={isOpen}
            title={sampleText('Delivery times', 'أوقات التوصيل')}
            showCloseBtn
            onCloseClick={close}
            childrean={
              <Text style={body}>
                {sampleText(
                  'Orders placed before 8 pm arrive today.',
                  'الطلبات قبل الساعة 8 مساءً تصل اليوم.',
                )}
              </Text>
            }
          />
        )}
      </OpenableExample>
      <OpenableExample name="DialogModal higher than the screen">
        {(isOpen, close) => (
          <DialogModal
            isVisible={isOpen}
            title={sampleText('Terms of use', 'شروط الاستخدام')}
            dissmissOnOverlay={false}
            childrean={<Text style={body}>{longText()}</Text>}
            footer={<SubmitButton titleText={sampleText('I agree', 'أوافق')} onPressSubmit={close} />}
          />
        )}
      </OpenableExample>
    </>
  );
}
