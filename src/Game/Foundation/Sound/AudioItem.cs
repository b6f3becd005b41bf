namespace Game;

/// <summary>A sound as a screen plays it.</summary>
[Serializable]
public class AudioItem
{
    public Sound? clip;
    public float volume = 1;

    /// <summary>Seconds of real time between two starts of the same sound.</summary>
    public float minInterval = .1f;
    public Vector2 pitchRandom = Vector2.One;
}
