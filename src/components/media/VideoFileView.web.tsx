interface Props {
  url: string;
  onEnd: () => void;
}

/** A video file, with the browser's controls. */
export const VideoFileView = ({ url, onEnd }: Props) => (
  <video src={url} controls autoPlay playsInline onEnded={onEnd} style={{ width: '100%', height: '100%' }} />
);
