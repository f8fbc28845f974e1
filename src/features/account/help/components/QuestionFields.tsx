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

/** The service, the topic and the message. */
export function QuestionFields({ form }: { form: ContactForm }) {
  const { fields, errors, change, servicesQuery: services } = form;
  const isSending = form.send.isPending;
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [openSheet, setOpenSheet] = useState<'service' | 'topic'>();
  const closeSheet = () => setOpenSheet(undefined);

  function open(sheet: 'service' | 'topic') {
    form.clearError(sheet);
    if (sheet === 'topic' && !fields.service) return;
    if (!services.data && !services.isFetching) services.refetch();
    setOpenSheet(sheet);
  }

  return (
    <>
      {form.hasServices && (
        <FloatingDropdown
          placeholder={t('ContactUs.selectService')}
          value={fields.service}
          errorMessage={errors.service}
          onClickDropdownField={() => open('service')}
          disabled={isSending}
          parentStyle={styles.field}
        />
      )}
      {form.hasTopics && (
        <FloatingDropdown
          placeholder={t('ContactUs.selectTopic')}
          value={fields.topic}
          errorMessage={errors.topic}
          onClickDropdownField={() => open('topic')}
          disabled={isSending}
          parentStyle={styles.field}
        />
      )}
      <FloatingInputText
        title={t('ContactUs.message')}
        textValue={fields.message}
        onChangeText={message => change('message', message)}
        maxLength={MESSAGE_LENGTH}
        multiline
        disabled={isSending}
        isError={!!errors.message}
        errorMessage={errors.message}
        errorIcon={CommonImages.IC_INFO}
      />
      <Text style={styles.left}>
        {t('ContactUs.charactersRemaining', { maxLength: MESSAGE_LENGTH - fields.message.length })}
      </Text>
      <ItemSelectionBottomSheet
        visible={openSheet === 'service'}
        title={t('ContactUs.selectService')}
        searchEnabled={false}
        items={services.data}
        query={services}
        selectedItemData={{ value: fields.service }}
        onClose={closeSheet}
        onSelect={({ value }) => {
          form.chooseService(value);
          closeSheet();
        }}
      />
      <ItemSelectionBottomSheet
        visible={openSheet === 'topic'}
        title={t('ContactUs.selectTopic')}
        searchEnabled={false}
        items={form.topics.map(topic => ({ label: topic, value: topic }))}
        query={services}
        selectedItemData={{ value: fields.topic }}
        onClose={closeSheet}
        onSelect={({ value }) => {
          change('topic', value);
          closeSheet();
        }}
      />
    </>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // The form already has gaps between its fields.
    field: { marginTop: 0 },
    left: { ...typography.footer_medium, marginTop: -8, color: text.text_body, textAlign: 'end' },
  });
