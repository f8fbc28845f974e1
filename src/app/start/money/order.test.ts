import { tryOrders } from '../../../../testing/moneyOrders';

tryOrders('order');
