import { useEffect, useRef, useState } from 'react';
import { type Brand, brandInitials } from './branding.ts';

/**
 * The business's logo; its initials on a dark tile when there is none or it can't be loaded. `size` is a number of
 * pixels or a text such as "100%".
 */
export function BrandLogo({ branding, size }: { branding: Brand; size: number | string }) {
  const image = useRef<HTMLImageElement>(null);
  const [brokenUrl, setBrokenUrl] = useState('');

  useEffect(() => {
    // An image of the pre-rendered page may have failed before anyone listened: ask for it again.
    const { current } = image;
    if (current?.complete && current.naturalWidth === 0) current.src = current.getAttribute('src') ?? '';
  }, []);

  if (branding.logoUrl && branding.logoUrl !== brokenUrl) {
    return (
      <img
        ref={image}
        src={branding.logoUrl}
        alt={branding.name}
        onError={() => setBrokenUrl(branding.logoUrl)}
        className="max-w-none shrink-0 object-contain"
        style={{ width: size, height: size }}
      />
    );
  }
  return (
    <span
      role="img"
      aria-label={branding.name}
      className="inline-flex shrink-0 items-center justify-center whitespace-nowrap text-white"
      style={{
        width: size,
        height: size,
        borderRadius: '22%',
        background: '#1e293b',
        fontWeight: 800,
        letterSpacing: '0.02em',
        fontSize: typeof size === 'number' ? Math.max(10, Math.round(0.4 * size)) : '0.8em',
      }}
    >
      {brandInitials(branding.name)}
    </span>
  );
}
