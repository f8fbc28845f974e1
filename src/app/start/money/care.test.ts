import { testEventOrders } from '../../../../testing/moneyOrders';

testEventOrders('care');
