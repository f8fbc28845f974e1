import { useEffect } from 'react';
import { Text } from 'react-native';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import { DialogModal } from '@/components/dialogs/DialogModal';
import { leaveAfterConfirming } from '@/base/navigation/unfinished';
import { LeaveConfirmation } from '@/components/dialogs/LeaveConfirmation';
import { InFront } from '../InFront';
import { Opener } from '../Opener';
import { say, terms } from '../samples';

/** Somebody leaves a page with something unfinished on it. */
function Leaving({ isLeaving, onLeave }: { isLeaving: boolean; onLeave: () => void }) {
  useEffect(() => {
    if (isLeaving) leaveAfterConfirming(onLeave);
  }, [isLeaving]);
  return <LeaveConfirmation isDue />;
}

export default function Dialogs() {
  const question = {
    title: say('Remove this address?', 'هل تريد حذف هذا العنوان؟'),
    description: say('You can add it again at any time.', 'يمكنك إضافته مرة أخرى في أي وقت.'),
  };
  const cancel = say('Cancel', 'إلغاء');
  const remove = say('Remove', 'حذف');
  const { text, typography } = useTokenizedTheme();
  const body = [typography.content_regular, { padding: 16, color: text.text_body }];
  return (
    <>
      <Opener name="LeaveQuestion">
        {(isOpen, close) => (
          <InFront>
            <Leaving isLeaving={isOpen} onLeave={close} />
          </InFront>
        )}
      </Opener>
      <Opener name="ConfirmationModal two answers">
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
      </Opener>
      <Opener name="ConfirmationModal three answers and a button">
        {(isOpen, close) => (
          <ConfirmationModal
            isvisible={isOpen}
            title={say('You have two carts', 'لديك سلتان')}
            description={say(
              'The cart on this phone and the one in your account hold different items. Which one would you like to go on with?',
              'تحتوي السلة على هذا الهاتف والسلة في حسابك على منتجات مختلفة. بأيّهما تود المتابعة؟',
            )}
            leftBtTitle={say('Keep both', 'الاحتفاظ بهما')}
            onLeftButtonClcik={close}
            rightBtTitle={say('This phone', 'هذا الهاتف')}
            onRighButtonClick={close}
            thirdBtTitle={say('My account', 'حسابي')}
            onThirdButtonClick={close}
            primaryButtonTitle={cancel}
            onPrimaryButtonClick={close}
          />
        )}
      </Opener>
      <Opener name="ConfirmationModal message">
        {(isOpen, close) => (
          <ConfirmationModal
            isvisible={isOpen}
            title={question.title}
            leftBtTitle={say('OK', 'حسنًا')}
            onLeftButtonClcik={close}
          />
        )}
      </Opener>
      <Opener name="ConfirmationModal higher than the screen">
        {(isOpen, close) => (
          <ConfirmationModal
            isvisible={isOpen}
            title={question.title}
            description={terms()}
            leftBtTitle={cancel}
            onLeftButtonClcik={close}
            rightBtTitle={remove}
            onRighButtonClick={close}
          />
        )}
      </Opener>
      <Opener name="DialogModal">
        {(isOpen, close) => (
          <DialogModal
            isVisible={isOpen}
            title={say('Delivery times', 'أوقات التوصيل')}
            showCloseBtn
            onCloseClick={close}
            childrean={
              <Text style={body}>
                {say('Orders placed before 8 pm arrive today.', 'الطلبات قبل الساعة 8 مساءً تصل اليوم.')}
              </Text>
            }
          />
        )}
      </Opener>
      <Opener name="DialogModal higher than the screen">
        {(isOpen, close) => (
          <DialogModal
            isVisible={isOpen}
            title={say('Terms of use', 'شروط الاستخدام')}
            dissmissOnOverlay={false}
            childrean={<Text style={body}>{terms()}</Text>}
            footer={<SubmitButton titleText={say('I agree', 'أوافق')} onPressSubmit={close} />}
          />
        )}
      </Opener>
    </>
  );
}
