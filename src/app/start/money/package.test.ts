import { tryOrders } from '../../../../testing/moneyOrders';

tryOrders('package');
