import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import { lineIcon } from '@/base/pictures/picture';

export const categoriesIcon = lineIcon(LayoutGrid);
