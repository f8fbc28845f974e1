/*
 * Runs the shared testEventOrders with the argument 'partnerPackage'.
 */
import { testEventOrders } from '../../../../testing/testEventOrders';

testEventOrders('partnerPackage');
