import css from './option-tile.module.css'

interface Props {
  /** The same for all options of one question. */
  name: string
  multiple?: boolean
  selected: boolean
  onTap: () => void
  children: string
}

export const OptionTile = ({ name, multiple, selected, onTap, children }: Props) => (
  <label className={css.tile}>
    <input type={multiple ? 'checkbox' : 'radio'} name={name} checked={selected} onChange={onTap} />
    {children}
  </label>
)
