import { CustomNetworkImage } from '../../components/Pictures/CustomNetworkImage.tsx'
import { LeitnerPlaceHolder } from '../../components/PlaceHolder/LeitnerPlaceHolder.tsx'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import { TopNewSliderShadow } from '../../components/PlaceHolder/TopNewSliderShadow.tsx'
import { WordPlaceHolder } from '../../components/PlaceHolder/WordPlaceHolder.tsx'
import { KitSection } from './KitSection.tsx'
import styles from './PicturesSection.module.css'

const sample = (name: string) => new URL(`/media/pictures/${name}.webp`, location.href).href
const words = ['apple', 'brave', 'cloud', 'dream', 'early', 'fancy', 'green']

export const PicturesSection = () => (
  <>
    <KitSection title="CustomNetworkImage">
      <CustomNetworkImage
        url={sample('film-the-night-train-horizontal')}
        ratioType="horizontal"
        width={200}
        mediaLevel="B1"
        progress={0.4}
      />
      <CustomNetworkImage
        url={sample('film-the-fox-and-the-moon-vertical')}
        ratioType="vertical"
        height={140}
        mediaLevel="A2-C1"
      />
      <CustomNetworkImage url={sample('channel-slow-travel-square')} ratioType="square" width={112} mediaLevel="C1" />
      <CustomNetworkImage
        url={sample('film-the-lighthouse-letter-horizontal')}
        ratioType="horizontal"
        height={121}
        isStacked
      />
      <CustomNetworkImage url={sample('not-there')} ratioType="horizontal" width={160} />
      <CustomNetworkImage url={undefined} ratioType="square" width={90} placeholderText="سفر" />
    </KitSection>
    <KitSection title="Placeholders">
      {words.map((word, index) => (
        <span key={word} className={styles.word}>
          <WordPlaceHolder value={index} word={word} />
        </span>
      ))}
      {['Travel and places', 'خانه و آشپزخانه', 'Work'].map((title, index) => (
        <span key={title} className={styles.box}>
          <LeitnerPlaceHolder colorIndex={index} isUserBox={false} title={title} />
        </span>
      ))}
      <span className={styles.box}>
        <LeitnerPlaceHolder colorIndex={0} isUserBox title="" />
      </span>
      <div className={styles.arrival}>
        <CustomNetworkImage url={sample('film-the-yellow-umbrella-horizontal')} ratioType="horizontal" width={260} />
        <div className={styles.caption}>
          <TopNewSliderShadow
            visible
            isLoading={false}
            media={{ title: 'The Yellow Umbrella', release_date: '2024-05-01T00:00:00' }}
          />
        </div>
      </div>
    </KitSection>
    <KitSection title="NoContentCtaComponent">
      <NoContentCtaComponent
        title="هنوز دانلودی ندارید"
        description="فیلم‌ها و ویدیوهایی که دانلود می‌کنید اینجا می‌مانند و بدون اینترنت پخش می‌شوند."
      />
    </KitSection>
  </>
)
