import { Provider, useSelector } from 'react-redux';
import type { RootState } from '@/App/store/state';
import { store } from '@/App/store/handle';
import { Surroundings } from './Surroundings';

function Content() {
  const language = useSelector((state: RootState) => state.userReducer.storedLanguageCode);
  const country = useSelector((state: RootState) => state.userReducer.storedCountryCode);
  return <Surroundings language={language} country={country} />;
}

export const App = () => (
  <Provider store={store as never}>
    <Content />
  </Provider>
);
