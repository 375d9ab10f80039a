/*
 * Lays out pictures, placeholders and an empty state in the variants a page can meet. Nothing here
 * holds state: every piece gets fixed props, and picture addresses come from samplePicture by
 * name. Placeholders are drawn from short arrays, where the position in the array serves as the
 * value or colour index.
 */
import { CustomNetworkImage } from '../../components/Pictures/CustomNetworkImage.tsx'
import { UserAvatar } from '../../components/Pictures/UserAvatar.tsx'
import { LeitnerPlaceHolder } from '../../components/PlaceHolder/LeitnerPlaceHolder.tsx'
import { NoContentCtaComponent } from '../../components/PlaceHolder/NoContentCtaComponent.tsx'
import { WordPlaceHolder } from '../../components/PlaceHolder/WordPlaceHolder.tsx'
import { TopNewSliderShadow } from '../Home/TopNewSliderShadow.tsx'
import { KitSection, Piece } from './KitSection.tsx'
import styles from './PicturesSection.module.css'
import { samplePicture } from './samplePicture.ts'

/**
 * Each word is also its React key, so the words must stay unique. The position goes in as value,
 * from 0 for the first to 6 for the last; another word at the end would try out value 7.
 */
const words = ['apple', 'brave', 'cloud', 'dream', 'early', 'fancy', 'green']

/**
 * Each network image gets a ratioType and either a width or a height, never both, so the other
 * side has to follow from the ratio. The last two show what happens without a usable picture: one
 * asks for a name that says it is not there, the other passes undefined as the address, with a
 * text to stand in. For the boxes, isUserBox is derived from the title, so an entry without a
 * title is drawn as the user's own; a second such entry would also repeat a key.
 */
export const PicturesSection = () => (
  <>
    <KitSection title="CustomNetworkImage">
      <CustomNetworkImage
        url={samplePicture('film-the-night-train-horizontal')}
        ratioType="horizontal"
        width={200}
        mediaLevel="B1"
        progress={0.4}
      />
      <CustomNetworkImage
        url={samplePicture('film-the-fox-and-the-moon-vertical')}
        ratioType="vertical"
        height={140}
        mediaLevel="A2-C1"
      />
      <CustomNetworkImage
        url={samplePicture('channel-slow-travel-square')}
        ratioType="square"
        width={112}
        mediaLevel="C1"
      />
      <CustomNetworkImage
        url={samplePicture('film-the-lighthouse-letter-horizontal')}
        ratioType="horizontal"
        height={121}
        isStacked
      />
      <CustomNetworkImage url={samplePicture('not-there')} ratioType="horizontal" width={160} />
      <CustomNetworkImage url={undefined} ratioType="square" width={90} placeholderText="سفر" />
    </KitSection>
    <KitSection title="Placeholders">
      <Piece name="WordPlaceHolder">
        <div className={styles.covers}>
          {words.map((word, index) => (
            <span key={word} className={styles.word}>
              <WordPlaceHolder value={index} word={word} />
            </span>
          ))}
        </div>
      </Piece>
      <Piece name="LeitnerPlaceHolder" use="boxes; the last one is the user’s own">
        <div className={styles.covers}>
          {['Travel and places', 'خانه و آشپزخانه', 'Work', ''].map((title, index) => (
            <span key={title} className={styles.box}>
              <LeitnerPlaceHolder colorIndex={index} isUserBox={!title} title={title} />
            </span>
          ))}
        </div>
      </Piece>
      <Piece name="TopNewSliderShadow">
        <div className={styles.arrival}>
          <CustomNetworkImage
            url={samplePicture('film-the-yellow-umbrella-horizontal')}
            ratioType="horizontal"
            width={260}
          />
          <div className={styles.caption}>
            <TopNewSliderShadow
              visible
              isLoading={false}
              media={{ title: 'The Yellow Umbrella', release_date: '2024-05-01T00:00:00' }}
            />
          </div>
        </div>
      </Piece>
      <Piece name="UserAvatar">
        <UserAvatar radius={32} />
      </Piece>
    </KitSection>
    <KitSection title="NoContentCtaComponent">
      <NoContentCtaComponent
        title="هنوز دانلودی ندارید"
        description="فیلم‌ها و ویدیوهایی که دانلود می‌کنید اینجا می‌مانند و بدون اینترنت پخش می‌شوند."
      />
    </KitSection>
  </>
)
