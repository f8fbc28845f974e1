import { tryOrders } from '../../../../testing/moneyOrders';

tryOrders('visit');
