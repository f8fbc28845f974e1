/*
 * Runs the shared testEventOrders with the argument 'care'.
 */
import { testEventOrders } from '../../../../testing/testEventOrders';

testEventOrders('care');
