import { QvDialog } from './dialog.tsx'
import { QvPopup } from './popup.tsx'

const row = { display: 'flex', gap: 12, padding: '0 16px' }

export const Dialogs = () => (
  <div style={row}>
    <button onClick={() => QvDialog.alert('知道了', '当前网络不稳定，部分内容可能加载较慢。')}>alert</button>
    <button
      onClick={() => QvDialog.confirm('清除', '清除后，浏览记录将无法恢复。', { title: '清除浏览记录？' })}
    >
      confirm
    </button>
    <button onClick={() => QvPopup.show(<div style={{ padding: 40, background: '#fff' }}>popup</div>)}>
      popup
    </button>
  </div>
)
