namespace Game;

/// <summary>Where gifts are acted out. State 0 is empty, and each further one a slot with a <see cref="GiftItemCtrl"/>.</summary>
public class GiftStage : UIStateItem
{
    /// <summary>From its beginning, also when it was on already.</summary>
    public void Play(GiftTableInfo gift)
    {
        State = 0;
        State = gift.AniPrefabNum + 1;
    }

    public GiftItemCtrl? SlotOf(GiftTableInfo gift) => m_Items.ElementAtOrDefault(gift.AniPrefabNum + 1)?.Get<GiftItemCtrl>();

    /// <summary>A stage that nobody sees keeps nothing.</summary>
    protected override void OnDisabled()
    {
        foreach (SceneObject? slot in m_Items) slot?.Get<GiftItemCtrl>()?.Unload();
    }
}

/// <summary>Loads a gift's animation when it is switched on, and lets go of it a while after it was switched off.</summary>
public class GiftItemCtrl : Component
{
    public DynamicPrefab m_Animation = new();
    public float m_Time = 10;

    [NonSerialized] public SceneObject? m_Item;
    bool? m_MusicLoop;

    /// <summary>In place of what the animation's sound does by itself.</summary>
    public void SetMusicLoop(bool loop) => m_MusicLoop = loop;

    public void Unload()
    {
        this.Cancel(Unload);
        m_Item?.Destroy();
        m_Item = null;
    }

    protected override void OnEnabled()
    {
        this.Cancel(Unload);
        m_Item ??= m_Animation.gameObject?.Copy(Owner);
        if (m_MusicLoop is { } loop) m_Item?.GetBelow<PlayOnEnable>()?.Loop = loop;
    }

    protected override void OnDisabled()
    {
        if (Owner.Parent is { Active: true }) this.After(m_Time, Unload);
    }
}
