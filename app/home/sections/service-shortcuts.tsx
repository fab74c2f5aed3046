import { ServiceIconTile } from '../../services/service-icon-tile.tsx'
import { ServiceAppLauncher } from '../../services/service-launcher.ts'
import type { ServiceApp } from '../../services/service-catalog.ts'
import css from './service-shortcuts.module.css'

/** A card with the first four services. */
export const HomeServiceShortcuts = ({ apps }: { apps: ServiceApp[] }) =>
  apps.length > 0 && (
    <div className={css.card}>
      {apps.slice(0, 4).map((app) => (
        <ServiceIconTile
          key={app.id}
          image={app.image}
          label={app.verTitle}
          onTap={() => void ServiceAppLauncher.open(app)}
        />
      ))}
    </div>
  )
