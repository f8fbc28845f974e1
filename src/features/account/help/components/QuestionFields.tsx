import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { FloatingDropdown } from '@/components/fields/FloatingDropdown';
import { FloatingInputText } from '@/components/fields/FloatingInputText';
import { ItemSelectionBottomSheet } from '@/components/sheets/ItemSelectionBottomSheet';
import { MESSAGE_LENGTH } from '../logic/contactForm';
import type { ContactForm } from '../logic/useContactForm';

/** What it is about. */
export function QuestionFields({ form }: { form: ContactForm }) {
  const { fields, faults, change } = form;
  const isSending = form.send.isPending;
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [open, setOpen] = useState<'service' | 'topic'>();
  const close = () => setOpen(undefined);

  function openServices() {
    form.forget('service');
    form.readServices();
    setOpen('service');
  }
  function openTopics() {
    form.forget('topic');
    if (fields.service) setOpen('topic');
  }

  return (
    <>
      <FloatingDropdown
        placeholder={t('ContactUs.selectService')}
        value={fields.service}
        errorMessage={faults.service}
        onClickDropdownField={openServices}
        disabled={isSending}
        parentStyle={styles.field}
      />
      <FloatingDropdown
        placeholder={t('ContactUs.selectTopic')}
        value={fields.topic}
        errorMessage={faults.topic}
        onClickDropdownField={openTopics}
        disabled={isSending}
        parentStyle={styles.field}
      />
      <FloatingInputText
        title={t('ContactUs.message')}
        textValue={fields.message}
        onChangeText={message => change('message', message)}
        maxLength={MESSAGE_LENGTH}
        multiline
        disabled={isSending}
        isError={!!faults.message}
        errorMessage={faults.message}
        errorIcon={CommonImages.IC_INFO}
      />
      <Text style={styles.left}>
        {t('ContactUs.charactersRemaining', { maxLength: MESSAGE_LENGTH - fields.message.length })}
      </Text>
      <ItemSelectionBottomSheet
        visible={open === 'service'}
        title={t('ContactUs.selectService')}
        searchEnabled={false}
        items={form.services}
        selectedItemData={{ value: fields.service }}
        onClose={close}
        onSelect={({ value }) => {
          form.chooseService(value);
          close();
        }}
      />
      <ItemSelectionBottomSheet
        visible={open === 'topic'}
        title={t('ContactUs.selectTopic')}
        searchEnabled={false}
        items={form.topics.map(topic => ({ label: topic, value: topic }))}
        selectedItemData={{ value: fields.topic }}
        onClose={close}
        onSelect={({ value }) => {
          change('topic', value);
          close();
        }}
      />
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // The form has gaps of its own.
    field: { marginTop: 0 },
    left: { ...typography.footer_medium, marginTop: -8, color: text.text_body, textAlign: 'end' },
  });
