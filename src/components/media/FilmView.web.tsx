interface Props {
  url: string;
  onEnd: () => void;
}

/** A film with the browser's controls. */
export const FilmView = ({ url, onEnd }: Props) => (
  <video src={url} controls autoPlay playsInline onEnded={onEnd} style={{ width: '100%', height: '100%' }} />
);
