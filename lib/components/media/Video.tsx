import { useEvent } from 'expo';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { useActivity, useRuntime, useValue } from '../../context';
import type { VideoObject } from '../../types';
import { ActionWrapper } from '../ActionWrapper';
import type { ObjectProps } from '../ObjectProps';
import { getBoxStyles, sharedStyles } from '../styles';
import { getPlaceholder } from './getPicture';
import { ImageLayer } from './ImageLayer';
import { usePicture } from './usePicture';

/** Plays a video by its address, while its screen is on top. */
export function Video({ object }: ObjectProps<VideoObject>) {
  const { attributes } = object;
  const { topScreen } = useActivity();
  const value = useValue(attributes.videoURL);
  const url = typeof value === 'string' ? value : '';
  return (
    <ActionWrapper object={object} style={[getBoxStyles(attributes), styles.box]}>
      {topScreen && <Playback key={url} object={object} url={url} />}
    </ActionWrapper>
  );
}

interface PlaybackProps {
  object: VideoObject;
  url: string;
}

/** A video that does not play by itself waits behind its thumbnail for a tap. */
function Playback({ object, url }: PlaybackProps) {
  const { videoAutoPlay } = object.attributes;
  const [clickedPlay, setClickedPlay] = useState(videoAutoPlay === true);
  if (clickedPlay) return <Player object={object} url={url} />;
  if (videoAutoPlay === undefined) return null;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Play video"
      onPress={() => setClickedPlay(true)}
      style={({ pressed }) => [styles.cover, pressed && sharedStyles.pressed]}
    >
      <Thumbnail object={object} />
      <View style={styles.disc}>
        <MaterialIcons name="play-arrow" size={40} color="#ffffff" />
      </View>
    </Pressable>
  );
}

function Player({ object, url }: PlaybackProps) {
  const { attributes } = object;
  const { videoAutoPlay, videoMuted, videoLoop, videoControls, videoBinding } = attributes;
  const player = useVideoPlayer(url || null, (created) => {
    created.loop = videoLoop === true;
    created.muted = videoMuted === true || videoAutoPlay === true || videoControls === false;
  });
  // A browser plays nothing before there is a view.
  useEffect(() => void player.play(), [player]);
  const { status } = useEvent(player, 'statusChange', { status: player.status });
  // The player is no longer ready while it waits for more, nor at its end: its controls stay in reach.
  const [videoLoaded, setVideoLoaded] = useState(false);
  if (status === 'readyToPlay' && !videoLoaded) setVideoLoaded(true);

  const runtime = useRuntime();
  if (!url || status === 'error') {
    const picture = getPlaceholder(videoBinding?.options, runtime);
    return (
      picture && <ImageLayer picture={picture} box={attributes} fit={attributes.imageResize} />
    );
  }
  return (
    <>
      <VideoView
        player={player}
        nativeControls={videoControls !== false}
        contentFit={attributes.imageResize ?? 'cover'}
        fullscreenOptions={{ enable: false }}
        playsInline
        // Android's usual surface keeps its corners, and stays behind when its screen slides or fades.
        surfaceType="textureView"
        style={styles.view}
      />
      {!videoLoaded && (
        <View style={styles.cover}>
          {!videoAutoPlay && <Thumbnail object={object} />}
          <ActivityIndicator size="large" color="#aaaaaa" />
        </View>
      )}
    </>
  );
}

function Thumbnail({ object }: { object: VideoObject }) {
  const { attributes } = object;
  const picture = usePicture(object);
  return picture && <ImageLayer picture={picture} box={attributes} fit={attributes.imageResize} />;
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  // A browser's video keeps its own size unless it is given another.
  view: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  cover: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  // It shows on any thumbnail, and without one.
  disc: { backgroundColor: 'rgba(0, 0, 0, 0.6)', borderRadius: 32, padding: 12 },
});
