import { useReadAside } from '@/server/network/useReadAside';
import { readPackages, type PackageSource } from '../logic/readPackages';

/** Health packages for a row; none while they are being read, or without a source. */
export const usePackages = (source: PackageSource | null) => useReadAside(source, readPackages).data ?? [];
