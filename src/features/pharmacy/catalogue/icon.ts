import LayoutGrid from 'lucide-react-native/icons/layout-grid';
import { line } from '@/base/pictures/picture';

export const categoriesIcon = line(LayoutGrid);
