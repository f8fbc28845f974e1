/** A browser scrolls to the focused field by itself. */
export { ScrollView as FieldScroll } from 'react-native';
