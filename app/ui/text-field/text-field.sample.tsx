import { useRef, useState } from 'react'
import { characterCount } from '../../core/formats/characters.ts'
import { QvToast } from '../../core/screen/toast.ts'
import { deleteCharacter, insertAtCaret, keepFocus, type TextElement } from './editing.ts'
import { TextField } from './text-field.tsx'

const box = { display: 'grid', gap: 8, padding: '0 16px' }
const field = { padding: 12, borderRadius: 8, background: '#fff' }

export function OneLine() {
  const [name, setName] = useState('')
  return (
    <div style={box}>
      <TextField
        style={field}
        placeholder="给圈子起个好记的名字"
        value={name}
        onValue={setName}
        limit={12}
        onEnter={() => QvToast.show(name)}
      />
      {characterCount(name)}/12
    </div>
  )
}

export function SeveralLines() {
  const [comment, setComment] = useState('海风正好')
  const input = useRef<TextElement>(null)
  return (
    <div style={box}>
      <TextField ref={input} style={field} value={comment} onValue={setComment} limit={100} lines={[2, 4]} />
      <div style={{ display: 'flex', gap: 16, fontSize: 22 }} onMouseDown={keepFocus}>
        {['😀', '❤️', '☀️'].map((emoji) => (
          <button key={emoji} onClick={() => insertAtCaret(input.current, emoji)}>
            {emoji}
          </button>
        ))}
        <button onClick={() => deleteCharacter(input.current)}>⌫</button>
      </div>
      {characterCount(comment)}/100
    </div>
  )
}
