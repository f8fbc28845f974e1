import { testEventOrders } from '../../../../testing/moneyOrders';

testEventOrders('order');
