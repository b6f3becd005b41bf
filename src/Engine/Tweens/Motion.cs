using System.Numerics;

namespace Engine;

/// <summary>One tween at work, or a sequence of them. Pooled: callers hold a <see cref="Tween"/>, which knows when its motion is over.</summary>
sealed class Motion
{
    public int Version;
    public object? Target;
    public float Seconds, Delay;
    public int Loops, Born;
    public bool Yoyo, RealTime, Ended;
    public Func<float, float> Curve = null!;
    public Action? Started, Completed;
    public double Elapsed;

    /// <summary>When the part begins that was added last.</summary>
    public float LastBegin;

    Track m_Track = null!;
    object m_Subject = null!;
    Vector4 m_From, m_To;
    bool m_HasFrom, m_Shown, m_ToldStart, m_ToldEnd;

    // A sequence's parts, by the time at which they begin, and how far it has come.
    readonly List<(float At, Motion Part)> m_Parts = [];
    bool m_IsSequence;
    float m_Place;
    int m_Loop;

    /// <summary>Set once its last loop has ended.</summary>
    public bool Done { get; private set; }

    /// <summary>Inside a sequence an endless tween counts as one round.</summary>
    float Total => Delay + Seconds * Math.Max(Loops, 1);

    public void Begin(object? target, float seconds, Track track, object subject, Vector4? from, Vector4 to)
    {
        Target = target;
        Seconds = Math.Max(0, seconds);
        m_Track = track;
        m_Subject = subject;
        m_To = to;
        (m_From, m_HasFrom) = (from ?? default, from != null);
        (Loops, Born, Curve) = (1, Clock.FrameCount, Ease.Unset.Curve());
    }

    public void BeginSequence(object? target)
    {
        Begin(target, 0, Track.Nothing, this, default(Vector4), default);
        (m_IsSequence, Curve) = (true, Ease.Linear.Curve());
    }

    public void Insert(float at, Motion part)
    {
        LastBegin = at;
        int place = m_Parts.Count;
        while (place > 0 && m_Parts[place - 1].At > at) place--;
        m_Parts.Insert(place, (at, part));
        Seconds = Math.Max(Seconds, at + part.Total);
    }

    public void Extend(float seconds) => Seconds += Math.Max(0, seconds);

    /// <summary>Moves to a time after its creation: forwards or, within a sequence that swings, backwards.</summary>
    public void Seek(double time)
    {
        if (Ended) return;
        double local = time - Delay;
        if (local < 0)
        {
            ShowBeginning();
            return;
        }
        Tell(Started, ref m_ToldStart);
        int loop = Seconds > 0 ? (int)Math.Min(local / Seconds, Loops < 0 ? int.MaxValue : Loops - 1) : 0;
        if (m_IsSequence) FinishLoops(loop);
        m_Loop = loop;
        Show((float)Math.Min(local - (double)loop * Seconds, Seconds));
        Done = Loops >= 0 && local >= (double)Seconds * Loops;
        if (Done) Tell(Completed, ref m_ToldEnd);
    }

    /// <summary>Jumps to the end, callbacks included; what is endless stays where it is.</summary>
    public void Complete()
    {
        if (Loops >= 0) Seek(Math.Max(Elapsed, Total));
    }

    /// <summary>For one that was made too late in the frame to run in it.</summary>
    public void ShowFirst()
    {
        if (!m_IsSequence && Delay <= 0 && Seconds > 0) Show(0);
    }

    void ShowBeginning()
    {
        Done = false;
        m_Loop = 0;
        if (!m_Shown) return;
        if (m_IsSequence) Place(-1);
        else if (Tweens.Alive(Target)) Apply(0);
        m_Shown = false;
    }

    /// <summary>Shows the state at a time within the present loop.</summary>
    void Show(float at)
    {
        m_Shown = true;
        if (Yoyo && m_Loop % 2 == 1) at = Seconds - at;
        float progress = Curve(Seconds > 0 ? at / Seconds : 1);
        if (m_IsSequence) Place(Math.Clamp(progress, 0, 1) * Seconds);
        else if (Tweens.Alive(Target)) Apply(progress);
    }

    void Apply(float progress)
    {
        try
        {
            if (!m_HasFrom) m_From = m_Track.Get(m_Subject);
            m_HasFrom = true;
            m_Track.Set(m_Subject, m_From + (m_To - m_From) * progress);
        }
        catch (Exception error)
        {
            Log.Exception(error, $"Tween of {Target}");
            End();
        }
    }

    void FinishLoops(int loop)
    {
        for (; m_Loop < loop && !Ended; m_Loop++)
        {
            Show(Seconds);
            if (Yoyo && m_Loop % 2 == 0) continue;
            if (!Yoyo) Place(-1);
            foreach ((_, Motion part) in m_Parts) part.Forget();
        }
    }

    void Place(float place)
    {
        if (place >= m_Place)
        {
            for (int i = 0; i < m_Parts.Count && m_Parts[i].At <= place && !Ended; i++)
                if (!m_Parts[i].Part.Done) m_Parts[i].Part.Seek(place - m_Parts[i].At);
        }
        else
        {
            for (int i = m_Parts.Count - 1; i >= 0 && !Ended; i--)
                if (m_Parts[i].At <= m_Place && m_Parts[i].At + m_Parts[i].Part.Total > place) m_Parts[i].Part.Seek(place - m_Parts[i].At);
        }
        m_Place = place;
    }

    /// <summary>Lets the callbacks be called once more.</summary>
    void Forget()
    {
        m_ToldStart = m_ToldEnd = Done = false;
        foreach ((_, Motion part) in m_Parts) part.Forget();
    }

    void Tell(Action? listener, ref bool told)
    {
        if (told) return;
        told = true;
        try { listener?.Invoke(); }
        catch (Exception error) { Log.Exception(error, $"Tween of {Target}"); }
    }

    /// <summary>Ends for good: whoever still holds it finds it over.</summary>
    public void End()
    {
        Ended = true;
        Version++;
        foreach ((_, Motion part) in m_Parts) part.End();
    }

    /// <summary>Lets go of everything, so that it can serve again.</summary>
    public void Clear(Stack<Motion> pool)
    {
        foreach ((_, Motion part) in m_Parts) part.Clear(pool);
        m_Parts.Clear();
        Target = null;
        m_Subject = null!;
        Started = null;
        Completed = null;
        Curve = null!;
        m_Track = null!;
        Ended = false;
        Done = false;
        Yoyo = false;
        RealTime = false;
        m_IsSequence = false;
        m_HasFrom = false;
        m_Shown = false;
        m_ToldStart = false;
        m_ToldEnd = false;
        Delay = 0;
        Elapsed = 0;
        m_Place = 0;
        LastBegin = 0;
        m_Loop = 0;
        pool.Push(this);
    }
}
