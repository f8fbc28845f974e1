import { tryOrders } from '../../../../testing/moneyOrders';

tryOrders('partnerPackage');
