import { testEventOrders } from '../../../../testing/moneyOrders';

testEventOrders('partnerPackage');
