/*
 * Runs the shared testEventOrders with the argument 'package'.
 */
import { testEventOrders } from '../../../../testing/testEventOrders';

testEventOrders('package');
