/*
 * Runs the shared testEventOrders with the argument 'order'.
 */
import { testEventOrders } from '../../../../testing/testEventOrders';

testEventOrders('order');
