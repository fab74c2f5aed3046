import { PermissionRationaleBanner } from './permission-rationale-banner.tsx'
import { PrivacyDialog } from './privacy-dialog.tsx'

const row = { display: 'flex', gap: 12, padding: '0 16px' }

export const Permissions = () => (
  <div style={row}>
    <button onClick={() => PermissionRationaleBanner.show()}>show</button>
    <button onClick={() => PermissionRationaleBanner.hide()}>hide</button>
    <button onClick={() => PrivacyDialog.ask()}>privacy</button>
  </div>
)
