import { type Brand, brandInitials } from './branding.ts';

/** The business's logo, or its initials on a dark tile. `size` is a number of pixels or a text such as "100%". */
export function BrandLogo({ branding, size }: { branding: Brand; size: number | string }) {
  if (branding.logoUrl) {
    return (
      <img
        src={branding.logoUrl}
        alt={branding.name}
        className="shrink-0 object-contain"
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
