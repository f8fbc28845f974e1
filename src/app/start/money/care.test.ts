import { tryOrders } from '../../../../testing/moneyOrders';

tryOrders('care');
