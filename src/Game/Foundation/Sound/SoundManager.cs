namespace Game;

/// <summary>Plays the sounds of screens. Still silent.</summary>
public class SoundManager : Component
{
    public static SoundSource? PlayOnce(AudioItem? clip) => null;
}
