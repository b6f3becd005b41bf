namespace Engine;

/// <summary>What a track changes. Places and angles are added to those that the template gives, scales multiply them.</summary>
public enum ClipValue { X, Y, Scale, ScaleX, ScaleY, Turn, Alpha, Color, Sprite, Active }

/// <summary>A short piece of animation.</summary>
[Serializable]
public sealed class Clip
{
    public string Name = "";
    public bool Loop;

    /// <summary>The clip that follows this one.</summary>
    public string Then = "";
    public List<ClipTrack> Tracks = [];
    public List<ClipEvent> Events = [];

    /// <summary>In seconds; 0 is until the last key.</summary>
    public float Length;

    internal float End()
    {
        if (Length > 0) return Length;
        float end = 0;
        foreach (ClipTrack track in Tracks)
            if (track.Curve.Keys.Count > 0) end = Math.Max(end, track.Curve.Keys[^1].Time);
        foreach (ClipEvent moment in Events) end = Math.Max(end, moment.Time);
        return end;
    }
}

/// <summary>One value of one object over the time of a clip, by keyframes.</summary>
[Serializable]
public sealed class ClipTrack
{
    /// <summary>The animator's own object when there is none.</summary>
    public SceneObject? Target;
    public ClipValue Value;
    public Curve Curve = new();

    /// <summary>The colours that the curve mixes, from 0 to 1.</summary>
    public Color From = Color.White, To = Color.White;

    /// <summary>The pictures that the curve chooses from, counted from 0.</summary>
    public List<Sprite> Sprites = [];
}

/// <summary>Something that happens at a moment of a clip.</summary>
[Serializable]
public sealed class ClipEvent
{
    public float Time;
    public Signal Reached = new();
}
