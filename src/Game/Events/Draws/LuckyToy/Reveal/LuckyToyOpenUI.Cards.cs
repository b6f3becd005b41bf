using System.Collections;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// The machine's act, and the flight of the cards.
public partial class LuckyToyOpenUI
{
    const float m_ItemTweenDelay = .4f, c_SingleScale = 1.7f;

    /// <summary>What is left of each wait for who skips. The cards still come one by one.</summary>
    const float c_Hurry = .2f;

    public LuckyToyOpenItem m_ItemTemplate;

    /// <summary>The cards lie unseen in the grid, and so tell their flying copies in the group where to land. The table holds both.</summary>
    public SceneObject m_Table, m_Grid, m_ItemsGroup;
    public Vector2 m_From = new(0, 80);
    public Animator m_Animator;
    public SceneObject m_Background, m_Buttons, m_Layout, m_Skip, m_SingleEffect, m_MultipleEffect;
    public AudioItem? m_RockerAudio, m_CollideAudio, m_DropAudio, m_FlyAudio, m_BoomAudio, m_ProBarAudio;

    protected readonly List<LuckyToyOpenItem> m_Items = [];
    readonly List<Vector2> m_TargetPoints = [];
    readonly List<SceneObject> m_ItemGos = [];
    Routine? m_Routine;
    bool m_Skips;

    /// <summary>Who leaves before the last card has landed is told of all that had no moment of its own.</summary>
    protected Presentation? m_Presentation;

    public void OnSkip()
    {
        m_Skips = true;
        m_Skip.SetActive(false);
    }

    protected void Reset()
    {
        m_Skips = false;
        m_Skip.SetActive(false);
        m_Routine?.Stop();
        SoundManager.StopLoop(m_CollideAudio, .1f);
        ClearItems();
        m_Animator.Stop();
        m_Animator.Owner.SetActive(false);
        OpenBackground(false);
        EnableButton(false);
        HideEffects();
    }

    protected void ClearItems()
    {
        foreach (SceneObject card in m_ItemGos) card.Destroy();
        m_ItemGos.Clear();
        m_Items.Clear();
        m_TargetPoints.Clear();
    }

    protected void OpenBackground(bool show) => m_Background.SetActive(show);

    protected void EnableButton(bool show)
    {
        m_Buttons.SetActive(show);
        if (show) m_Skip.SetActive(false);
        ShowLayout(show);
    }

    protected void ShowLayout(bool show) => m_Layout.SetActive(show);

    /// <summary>On the lobby, so that it goes on while a new skin's page hides this one. It takes the place of the one that ran.</summary>
    protected Routine? StartRoutineWrapper(IEnumerator routine)
    {
        m_Routine?.Stop();
        return m_Routine = UILobby.Current?.StartRoutine(routine);
    }

    protected void LoadItem(LuckToyItemInfo[] items)
    {
        m_Table.Scale = new(items.Length == 1 ? c_SingleScale : 1);
        foreach (LuckToyItemInfo item in items) AddItem(item);
        m_Skip.SetActive(true);
    }

    protected void AddItem(LuckToyItemInfo info)
    {
        LuckyToyOpenItem card = m_ItemTemplate.Copy(m_Grid);
        card.SetInfo(info.itemID, info.itemCount, info.skillID, info.exchangeItemID, info.exchangeItemCount);
        card.m_Prize = info;
        card.SetAlpha(0);
        m_Items.Add(card);
        m_ItemGos.Add(card.Owner);
    }

    protected void GetTargetPoints() => m_TargetPoints.AddRange(m_Items.Select(card => m_ItemsGroup.ToLocal(card.Owner.ToScene(default))));

    protected Wait Rest(float seconds)
    {
        double begun = Clock.Time;
        return Wait.Until(() => Clock.Time - begun >= seconds * (m_Skips ? c_Hurry : 1));
    }

    protected virtual IEnumerator Playing()
    {
        yield return null;
        GetTargetPoints();
        bool again = m_OpenType is OpenType.SingleAgain or OpenType.MultipleAgain or OpenType.CoinSingleAgain or OpenType.CoinTenAgain;
        m_Animator.Owner.SetActive(true);
        m_Animator.Play((IsTen ? "LuckyToy2" : "LuckyToy") + (again ? "_again" : ""));
        yield return Rest(.5f);
        SoundManager.PlayOnce(m_RockerAudio);
        yield return Rest(.3f);
        SoundManager.PlayLoop(m_CollideAudio, .1f);
        yield return Rest(1.1f);
        SoundManager.StopLoop(m_CollideAudio, .1f);
        SoundManager.PlayOnce(m_DropAudio);
        yield return Rest(.3f);
        SoundManager.PlayOnce(m_BoomAudio);
        OpenBackground(true);
        (IsTen ? m_MultipleEffect : m_SingleEffect).SetActive(true);
        yield return Rest(.1f);
        StartRoutineWrapper(Flying());
    }

    /// <summary>No card lands below a room that the player was invited into: a match may follow from there.</summary>
    protected IEnumerator Flying()
    {
        EnableButton(false);
        yield return new WaitWhileShow(IsCovered);
        foreach ((LuckyToyOpenItem card, Vector2 place) in m_Items.Zip(m_TargetPoints))
        {
            LuckyToyOpenItem copy = card.Copy(m_ItemsGroup);
            m_ItemGos.Add(copy.Owner);
            copy.Move(m_From, place, 0, null);
            SoundManager.PlayOnce(m_FlyAudio);
            if (copy.m_Waiting)
            {
                yield return Rest(.1f);
                HideEffects();
                m_Presentation?.Shown(card.m_Prize);
                Present(card, () => copy.m_Waiting = false);
            }
            yield return Rest(m_ItemTweenDelay);
            yield return new WaitWhileShow(() => copy.GetWaiting() || IsCovered());
        }
        if (ShowCards()) SoundManager.PlayOnce(m_ProBarAudio);
        RefreshWardrobeNewObtain();
        RefreshLuckyToyInfo(Opening.Guard(OnLuckyToyInfoChanged));
        yield return Rest(.3f);
        HideEffects();
        EnableButton(true);
    }

    bool IsCovered() => !IsOnTop;

    /// <summary>A skin or a pendant has a moment of its own.</summary>
    void Present(LuckyToyOpenItem card, VoidCallback done)
    {
        DropItem item = card.m_ItemInfo;
        if (item.Type == DropItemType.Skin)
        {
            GainNewRoleUI.Present(new() { itemID = item.Id, itemCount = card.m_Count, exchangeItemCount = card.m_ExchangeCount }, () => done(), isAll: false);
            CheckDirectionalGift(DirectionalGiftEnum.Evolution);
        }
        else if (item.Type == DropItemType.HangWidget && CommonHangWidgetPopupUI.Show(null, auto: true, done) is { } popup)
        {
            popup.AddItem(item.Id, LocalResources.HangWidgetTable.Get(item.TypeId).SkillID, card.m_ExchangeID, card.m_ExchangeCount);
            if (m_Skips) popup.Unwrap();
        }
        else done();
    }

    /// <summary>The cards take the place of their copies. True if one of them shows its progress.</summary>
    protected bool ShowCards()
    {
        m_Presentation?.AllShown();
        foreach (SceneObject copy in m_ItemsGroup.Children.ToArray()) copy.SetActive(false);
        foreach (LuckyToyOpenItem card in m_Items) card.SetAlpha(1);
        return m_Items.Count(static card => card.ShowEffect()) > 0;
    }

    void HideEffects()
    {
        m_SingleEffect.SetActive(false);
        m_MultipleEffect.SetActive(false);
    }
}
