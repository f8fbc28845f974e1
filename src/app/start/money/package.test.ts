import { testEventOrders } from '../../../../testing/moneyOrders';

testEventOrders('package');
