namespace Game;

/// <summary>A reel that shows one of a ring of symbols. It spins fast, slows down, and creeps to the symbol that it is given.</summary>
public class SlotMachine : Component
{
    /// <summary>The window, which is one symbol high.</summary>
    public SceneObject m_Mask;

    /// <summary>The symbol in the window, whose sprites are all symbols.</summary>
    public UIStateImage m_Item;
    public AudioItem? m_TickSound;
    public int m_DefaultIndex;

    /// <summary>By how many seconds a pace may last longer than the one before.</summary>
    public float m_Acceleration = .06f;

    /// <summary>A pace moves the reel by one symbol. There are as many more slow ones as the target needs.</summary>
    public int m_NormalMovePace = 40, m_SlowMovePace, m_EnterEndPace = 9;
    public float m_NormalPaceTime = .1f, m_SlowPaceTime = .5f, m_EndPaceTime = 1;

    /// <summary>No more than two symbols are ever in the window: this is the one that comes in from above.</summary>
    UIStateImage? m_Next;
    Vector2 m_Rest;
    Tween m_Spin;
    int m_NowIndex;

    public bool Playing => m_Spin.Playing;

    int ItemCount => m_Item.m_Sprites.Count;

    /// <summary>Spins to a symbol, counted from 0.</summary>
    public void Play(int targetIndex, VoidCallback callBack)
    {
        if (!HasSymbols()) return;
        Init();
        m_Spin.Kill();
        int from = m_NowIndex, slow = m_SlowMovePace + Wrap(targetIndex - from - m_NormalMovePace - m_SlowMovePace - m_EnterEndPace);
        float paceTime = m_NormalPaceTime;
        m_Spin = Tween.Sequence(this);
        foreach ((int paces, float target) in ((int, float)[])[(m_NormalMovePace, m_NormalPaceTime), (slow, m_SlowPaceTime), (m_EnterEndPace, m_EndPaceTime)])
            for (int i = 0; i < paces; i++, from++)
            {
                paceTime = GetPaceTime(target, paceTime);
                m_Spin.Append(this.Animate(from, from + 1, paceTime, Place).Ease(Ease.Linear).OnComplete(Tick));
            }
        m_Spin.OnComplete(() => callBack());
        m_NowIndex = Wrap(targetIndex);
    }

    /// <summary>Shows a symbol at once. A spin ends without calling back.</summary>
    public void SetInfo(int index)
    {
        if (!HasSymbols()) return;
        Init();
        m_Spin.Kill();
        Place(m_NowIndex = Wrap(index));
    }

    public void Init()
    {
        if (m_Next != null || ItemCount < 1) return;
        m_Rest = m_Item.Owner.AnchoredPosition;
        m_Next = m_Item.Copy(m_Item.Owner.Parent);
        Place(m_NowIndex = Wrap(m_DefaultIndex));
    }

    public float GetPaceTime(float targetTime, float currentPaceTime) =>
        Math.Clamp(targetTime, currentPaceTime - m_Acceleration, currentPaceTime + m_Acceleration);

    protected override void OnStart() => Init();

    bool HasSymbols()
    {
        if (ItemCount < 1) Debugger.LogError("m_ItemCount can not less then 0.");
        return ItemCount >= 1;
    }

    int Wrap(int index) => (index % ItemCount + ItemCount) % ItemCount;

    /// <summary>A reel turns on behind a closed page, where nobody should hear it.</summary>
    void Tick()
    {
        if (Owner.Active) SoundManager.PlayOnce(m_TickSound);
    }

    /// <summary>At 2.5 the window shows half of symbol 2 and half of symbol 3.</summary>
    void Place(float position)
    {
        int symbol = (int)position;
        Vector2 pace = new(0, m_Mask.Size.Y);
        // A page may have given the reel other symbols.
        m_Next!.m_Sprites = m_Item.m_Sprites;
        (m_Item.State, m_Next.State) = (Wrap(symbol), Wrap(symbol + 1));
        m_Item.Owner.AnchoredPosition = m_Rest - pace * (position - symbol);
        m_Next.Owner.AnchoredPosition = m_Item.Owner.AnchoredPosition + pace;
    }
}
