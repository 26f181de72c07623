type PictureProps = {
  src: string;
  alt: string;
  caption: string;
  /** It stands further down the page and is loaded when one comes near it. */
  lazy?: boolean;
};

export function Picture({ src, alt, caption, lazy }: PictureProps) {
  return (
    <figure>
      <img
        src={src}
        alt={alt}
        width={960}
        height={720}
        loading={lazy ? 'lazy' : undefined}
        className="aspect-4/3 w-full rounded-3xl border border-slate-200 bg-slate-100 object-cover"
      />
      <figcaption className="mt-3 flex items-center gap-3 text-slate-600 text-sm">
        <ColourBar />
        {caption}
      </figcaption>
    </figure>
  );
}

/** The four inks, as they stand at the edge of every printed sheet. */
function ColourBar() {
  return (
    <span className="flex shrink-0 gap-1" aria-hidden>
      {['bg-[#00a0d6]', 'bg-[#e0218a]', 'bg-[#ffd100]', 'bg-slate-900'].map((ink) => (
        <span key={ink} className={`size-2.5 rounded-full ${ink}`} />
      ))}
    </span>
  );
}
