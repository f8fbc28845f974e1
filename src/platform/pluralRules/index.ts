// The phones' engine knows no plural rules.
import 'intl-pluralrules';
