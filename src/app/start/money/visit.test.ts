import { testEventOrders } from '../../../../testing/moneyOrders';

testEventOrders('visit');
