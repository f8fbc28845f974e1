import { useIsFocused } from '@react-navigation/native';
import type { Appointment } from 'fhir/r4';
import { useEffect, useRef, useState } from 'react';

/** The appointment that stands. From then on it is paid, and no other is booked. */
export function useHeldAppointment(first?: Appointment, onHold?: (appointment?: Appointment) => void) {
  // What runs on after a press sees the latest one, not that of its own drawing.
  const latest = useRef(first);
  const [held, setHeld] = useState(first);
  const isInFront = useRef(true);
  const isFocused = useIsFocused();
  useEffect(() => {
    isInFront.current = isFocused;
    return () => void (isInFront.current = false);
  }, [isFocused]);
  return {
    held,
    latest: () => latest.current,
    hold(appointment?: Appointment) {
      latest.current = appointment;
      setHeld(appointment);
      onHold?.(appointment);
    },
    /** Whether its patient still looks at the checkout. */
    isInFront: () => isInFront.current,
  };
}
