using System.Numerics;

namespace Engine;

/// <summary>
/// Plays named clips on its object and what is below it, one at a time. A trigger, and a switch or number that changes, plays the clip
/// of its name: "Die", "Ghost" or "Ghost off", "Result 2". What it has no clip for is ignored.
/// </summary>
public sealed class Animator : Component
{
    readonly record struct Rest(Vector2 At, Vector3 Scale, float Turn);

    public List<Clip> Clips = [];

    /// <summary>The clip that begins whenever the object appears.</summary>
    public string First = "";
    public float Speed = 1;
    public bool RealTime;

    readonly Dictionary<SceneObject, Rest> m_Rests = [];
    readonly Dictionary<string, int> m_Values = [];
    Clip? m_Clip;
    float m_Time, m_End;

    /// <summary>The clip that was played last; empty before any was.</summary>
    public string Current => m_Clip?.Name ?? "";
    public bool Playing => m_Clip != null && (m_Time < m_End || m_Clip.Loop);

    /// <summary>How much of the clip is over, from 0 to 1.</summary>
    public float Progress => m_End > 0 ? Math.Min(m_Time / m_End, 1) : 1;

    public bool Has(string clip) => Find(clip) != null;

    /// <summary>Begins a clip, also the one that is running.</summary>
    public void Play(string clip)
    {
        if (Find(clip) is not { } found) return;
        m_Clip = found;
        m_Time = 0;
        m_End = found.End();
        if (!Running) return;
        Show(0);
        Reach(float.NegativeInfinity, 0);
    }

    public void Trigger(string name) => Play(name);

    /// <summary>A switch is off until it is set.</summary>
    public void Set(string name, bool value) => Set(name, value ? 1 : 0, value ? name : $"{name} off", 0);

    /// <summary>A number has no value until it is set, so that its first one is always played.</summary>
    public void Set(string name, int value) => Set(name, value, FormattableString.Invariant($"{name} {value}"), null);
    public void Restart() => Play(Current);

    /// <summary>Goes to the end of the clip, whose remaining events happen.</summary>
    public void Finish()
    {
        if (Playing) Advance(m_End - m_Time);
    }

    /// <summary>Ends the clip, and puts the parts that clips move back to where the template has them.</summary>
    public void Stop()
    {
        m_Clip = null;
        foreach ((SceneObject thing, Rest rest) in m_Rests)
            if (thing != Owner) (thing.AnchoredPosition, thing.Scale, thing.Rotation) = rest;
    }

    Clip? Find(string name)
    {
        foreach (Clip clip in Clips)
            if (clip.Name == name) return clip;
        return null;
    }

    void Set(string name, int value, string clip, int? unset)
    {
        if ((m_Values.TryGetValue(name, out int before) ? before : unset) == value) return;
        m_Values[name] = value;
        Play(clip);
    }

    protected override void OnCreated()
    {
        Remember(Owner);
        foreach (Clip clip in Clips)
            foreach (ClipTrack track in clip.Tracks)
                if (track.Target.Alive()) Remember(track.Target);
    }

    protected override void OnEnabled()
    {
        if (First != "") Play(First);
        else if (m_Clip != null) Show(m_Time);
    }

    protected override void OnFrame()
    {
        if (Playing) Advance((RealTime ? Clock.RealDelta : Clock.Delta) * Speed);
    }

    void Remember(SceneObject thing) => m_Rests.TryAdd(thing, new Rest(thing.AnchoredPosition, thing.Scale, thing.Rotation));

    void Advance(float seconds)
    {
        Clip clip = m_Clip!;
        float before = m_Time;
        m_Time = Math.Min(m_Time + seconds, m_End);
        Show(m_Time);
        Reach(before, m_Time);
        if (m_Time < m_End || m_Clip != clip) return;
        if (clip.Loop) m_Time = 0;
        else if (clip.Then != "") Play(clip.Then);
    }

    void Reach(float before, float now)
    {
        Clip clip = m_Clip!;
        for (int i = 0; i < clip.Events.Count && m_Clip == clip; i++)
            if (clip.Events[i].Time > before && clip.Events[i].Time <= now) clip.Events[i].Reached.Raise();
    }

    void Show(float time)
    {
        foreach (ClipTrack track in m_Clip!.Tracks)
        {
            SceneObject thing = track.Target ?? Owner;
            if (m_Rests.TryGetValue(thing, out Rest rest)) Show(track, thing, rest, track.Curve.Evaluate(time));
        }
    }

    static void Show(ClipTrack track, SceneObject thing, in Rest rest, float value)
    {
        switch (track.Value)
        {
            case ClipValue.X: thing.AnchoredPosition = thing.AnchoredPosition with { X = rest.At.X + value }; break;
            case ClipValue.Y: thing.AnchoredPosition = thing.AnchoredPosition with { Y = rest.At.Y + value }; break;
            case ClipValue.Scale: thing.Scale = rest.Scale * new Vector3(value, value, 1); break;
            case ClipValue.ScaleX: thing.Scale = thing.Scale with { X = rest.Scale.X * value }; break;
            case ClipValue.ScaleY: thing.Scale = thing.Scale with { Y = rest.Scale.Y * value }; break;
            case ClipValue.Turn: thing.Rotation = rest.Turn + value; break;
            case ClipValue.Active: thing.SetActive(value > .5f); break;
            case ClipValue.Alpha when thing.Get<IFading>() is { } fading: fading.Alpha = value; break;
            case ClipValue.Alpha when thing.Get<Graphic>() is { } graphic: graphic.Color = graphic.Color.WithAlpha(value); break;
            case ClipValue.Color when thing.Get<Graphic>() is { } graphic: graphic.Color = Color.Lerp(track.From, track.To, value); break;
            case ClipValue.Sprite when track.Sprites.Count > 0 && thing.Get<IPictured>() is { } pictured:
                pictured.Sprite = track.Sprites[Math.Clamp((int)MathF.Round(value), 0, track.Sprites.Count - 1)];
                break;
        }
    }
}
