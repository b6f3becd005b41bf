/*
 * Fills one prize card and moves it from the machine to its place. SetInfo has to come first: it
 * stores the prize, picks the look by item type and decides whether the card must wait for a
 * popup. The page keeps one card unseen in its grid and sends a copy flying with Move, whose start
 * calls OnItemPlay. When all have landed the page shows the grid's cards and calls ShowEffect on
 * them.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A prize from a capsule, as a card that flies into its place.</summary>
public class LuckyToyOpenItem : Component
{
    public enum Kind { Skin, Piece, Pendant, Ornament, None }

    const float m_Duration = .2f;

    /// <summary>What a second one was changed into, and how long a pendant stays.</summary>
    public Text m_Tips;
    public Text? m_Tips2;
    public SceneObject m_CardEffect, m_SkinEffect, m_Enough, m_Double;
    public DropItemTips m_DropItemTips;
    public UIState<Kind> m_State;
    public BoxItemProBar m_ProBar;

    /// <summary>The next card waits until this one's popup is closed. The flying copy takes these over.</summary>
    public bool m_Waiting;
    public int m_SkillID, m_Count, m_ExchangeID, m_ExchangeCount;

    /// <summary>
    /// The page reads this and m_Prize from the card in the grid, not from the flying copy.
    /// </summary>
    [NonSerialized] public DropItem m_ItemInfo = new();

    /// <summary>As the servers gave it.</summary>
    [NonSerialized] public ItemInfo m_Prize = new();

    public virtual void SetInfo(int itemId, int itemCount, int skillID, int exchangeID, int exchangeCount)
    {
        // The fields are set before the texts are written, since ExchangeText reads the count and
        // the exchange from them.
        m_ItemInfo = LocalResources.DropItemTable.Get(itemId);
        (m_Count, m_SkillID) = (itemCount, skillID);
        (m_ExchangeID, m_ExchangeCount) = (exchangeID, exchangeCount);
        m_DropItemTips.Init(itemId, skillID);
        Kind kind = m_ItemInfo.Type switch
        {
            DropItemType.Skin => Kind.Skin,
            DropItemType.SkinPiece => Kind.Piece,
            DropItemType.HangWidget => Kind.Pendant,
            DropItemType.Decoration => Kind.Ornament,
            _ => Kind.None,
        };
        m_State.State = kind;
        m_SkinEffect.SetActive(kind == Kind.Skin);

        // The count of a look is that of what a second one was changed into.
        bool isLook = kind is Kind.Skin or Kind.Ornament;
        DropItemUI tile = Owner.Get<DropItemUI>()!;
        tile.SetInfo(itemId, isLook ? 0 : itemCount, exchangeID, exchangeCount);
        if (isLook) tile.m_ItemName?.Value = $"{m_ItemInfo.Name}({(kind == Kind.Skin ? Localization.Skin : Localization.Decoration)})";
        Write(m_Tips, ExchangeText(kind));
        Write(m_Tips2, kind == Kind.Pendant && exchangeID == 0 ? CommonHangWidgetPopupUI.RenewNote(itemId, exchanged: false) : "");
        ShowPieces(kind == Kind.Piece);
        ProcessItemType(m_ItemInfo);
    }

    /// <summary>
    /// The page's routine holds back the next card while this is true, and sets it to false on the
    /// copy once the popup is done.
    /// </summary>
    public void ProcessItemType(DropItem dropItem) => m_Waiting = dropItem.Type is DropItemType.Skin or DropItemType.HangWidget;
    public bool GetWaiting() => m_Waiting;

    public void SetAlpha(float alpha)
    {
        // An unseen card in the grid must not catch clicks, so pointers are blocked only above
        // alpha 0.
        CanvasGroup group = Owner.Get<CanvasGroup>()!;
        (group.Alpha, group.BlocksPointers) = (alpha, alpha > 0);
    }

    /// <summary>Whether it had a bar of progress to show.</summary>
    public virtual bool ShowEffect()
    {
        // The call itself turns the bar on, so it has to reach each card, even after one has
        // returned true.
        bool shows = m_ItemInfo.Type == DropItemType.SkinPiece && m_ProBar.m_Show;
        if (shows) m_ProBar.Owner.SetActive(true);
        return shows;
    }

    public void Move(Vector2 fromPos, Vector2 toPos, float delay, Action? onComplete)
    {
        Owner.AnchorMin = Owner.AnchorMax = new(.5f);
        (Owner.Scale, Owner.AnchoredPosition) = (Vector3.One, fromPos);
        // A flight takes .2 s and the page rests .4 s between cards, so flights don't overlap. For
        // who skips, the rest shrinks to .08 s and they do.
        Owner.MoveTo(toPos, m_Duration).Ease(Ease.Linear).Delay(delay).OnStart(OnItemPlay).OnComplete(() => onComplete?.Invoke());
    }

    public virtual void OnItemPlay()
    {
        SetAlpha(1);
        // A card with a popup of its own appears without the animation and the glow.
        if (m_Waiting) return;
        Owner.Get<Animator>()?.Play("ShowCard_ani");
        m_CardEffect.SetActive(true);
    }

    protected override void OnEnabled() => m_CardEffect.SetActive(false);

    static void Write(Text? text, string words)
    {
        text?.Value = words;
        text?.Owner.SetActive(words != "");
    }

    string ExchangeText(Kind kind)
    {
        // A known exchange item goes first. Without one, only a look with a count above 1 gets a
        // text: a skin with a count of 30 is told as changed into 30.
        if (m_ExchangeID > 0 && LocalResources.DropItemTable.Find(m_ExchangeID) is { } given)
            return StringUtility.Format(Localization.AutoExchange, "\n" + given.Name, StringUtility.FormatAmount(m_ExchangeCount));
        return m_Count <= 1 || kind is not (Kind.Skin or Kind.Ornament) ? ""
            : StringUtility.Format(kind == Kind.Skin ? Localization.SkinAutoExchange : Localization.DecorationAutoExchange,
                StringUtility.FormatAmount(m_Count));
    }

    void ShowPieces(bool isPiece)
    {
        int skinID = m_ItemInfo.TypeId;
        // TypeId is a skin's id only for a piece, so isPiece is tested before each lookup. A piece
        // of an owned skin gets no bar; at 30 of 50 the bar is filled in, and at 50 of 50 m_Enough
        // shows too.
        bool isCollected = isPiece && !IsSkinOwned(skinID);
        m_Enough.SetActive(isCollected && PiecesOf(skinID) >= PiecesNeeded(skinID));
        m_Double.SetActive(isPiece && IsDoublePiece(LocalResources.SkinTable.Get(skinID).ResidenceID));
        if (isCollected) m_ProBar.SetProBarInfo(PiecesOf(skinID), PiecesNeeded(skinID));
    }
}
