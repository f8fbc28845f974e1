/** A browser shows the field in use by itself. */
export { ScrollView as FieldScroll } from 'react-native';
