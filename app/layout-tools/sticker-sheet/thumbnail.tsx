import { useEffect, useState } from 'react';

/** A chosen image file, small. Its memory is given back when another one takes its place. */
export function Thumbnail({ file }: { file: File }) {
  const [address, setAddress] = useState('');
  useEffect(() => {
    const made = URL.createObjectURL(file);
    setAddress(made);
    return () => URL.revokeObjectURL(made);
  }, [file]);
  return address && <img src={address} alt="" className="size-full object-contain" />;
}
