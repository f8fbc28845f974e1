/*
 * Runs the shared testEventOrders with the argument 'visit'.
 */
import { testEventOrders } from '../../../../testing/testEventOrders';

testEventOrders('visit');
