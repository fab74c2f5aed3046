import { QvThumb } from '../../ui/thumb.tsx'

/** The cover of anything live; it fills its box. */
export const LiveCover = ({ address }: { address: string }) => (
  <QvThumb source={address} placeholderColor="#eef0f4" markSize={36} />
)
