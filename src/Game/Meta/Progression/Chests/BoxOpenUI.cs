using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The show of every chest: it opens, and each tap draws one card from it.</summary>
public partial class BoxOpenUI : UIEventListener, IExample
{
    /// <summary>Seconds after its result in which a tap still belongs to a card.</summary>
    const float c_CardRest = .5f;

    const string c_Skip = "StopAni";

    public BoxSprite m_Box;
    public Animator m_BoxAnimator;
    public string m_AnimationTrigger = "";
    public DropItemUI m_Item;

    /// <summary>Where the card comes to rest.</summary>
    public SceneObject m_ItemPos;
    public SceneObject m_ClickBoxFx, m_Hint;
    public AudioItem m_BoxOpenAudio, m_ClickBoxAudio;
    public float m_FirstOpenDelay = 2, m_delayShowResult;

    readonly Queue<Card> m_Golist = [];
    Card? m_Shown;
    DropItemUI? m_LastCard;
    Presentation? m_Presentation;
    bool m_ItemMoving;

    /// <summary>Opens a chest that lies in no slot.</summary>
    /// <param name="boxOpenUI">Null for the page that all share.</param>
    /// <param name="boxID">Its row in the table.</param>
    /// <param name="boxType">What it was earned for.</param>
    /// <param name="onComplete">Follows the show, or a request that failed.</param>
    /// <param name="onFailure">Takes the place of <paramref name="onComplete"/> after a failure, for who wants to try again.</param>
    public static void OpenBoxByTypeID(BoxOpenUI? boxOpenUI, int boxID, BoxType boxType, VoidCallback? onComplete, VoidCallback? onFailure = null) =>
        GameHttpManager.Inst?.Send(new HttpRequestBoxOpenByTypeID { boxID = boxID, boxType = (int)boxType },
            answer => Show(boxOpenUI, boxID, answer.itemList, onComplete), null, onFailure ?? onComplete);

    /// <summary>Plays the show for what the servers have granted, before the player's assets are refreshed.</summary>
    public static void Show(BoxOpenUI? template, int boxID, ItemInfo[]? items, VoidCallback? onComplete)
    {
        if (UILobby.Show<BoxOpenUI>(template?.Owner ?? Templates.Find(nameof(BoxOpenUI))) is { } page) page.SetInfo(boxID, items, onComplete);
        else Presentation.AfterRefresh(() => Presentation.Show(items ?? [], onComplete));
    }

    public override void OnEnterUI(int param) => m_Golist.Clear();

    public virtual void SetInfo(int boxID, ItemInfo[]? items, VoidCallback? onComplete)
    {
        items ??= [];
        bool hasWord = Array.Exists(items, static item => LocalResources.DropItemTable.Find(item.itemID)?.Type == DropItemType.Word);
        m_Presentation = Opening.Present(items, () =>
        {
            onComplete.Raise();
            if (hasWord) RefreshSpringActivityInfo();
            RefreshAssetsInfo(static () => DressLevelManager.Inst.TryShowLevelUpAnimation(null));
            ShowDirectionalGift(DirectionalGiftEnum.Evolution);
        });
        Array.ForEach(items, Enqueue);
        ClearCard();
        m_ItemMoving = false;
        m_Box.SetBoxId(boxID);
        m_BoxAnimator.Play("box_animation");
        SoundManager.PlayOnce(m_BoxOpenAudio);
        Opening.After(m_FirstOpenDelay, ShowItem);
    }

    /// <summary>A tap: it draws the next card, or hurries the one that is on its way.</summary>
    public void ShowItem()
    {
        if (m_ItemMoving)
        {
            m_LastCard?.Owner.Get<Animator>()?.Trigger(c_Skip);
            ShowResult();
            return;
        }
        Opening.Cancel(ShowItem);
        if (m_Golist.Count == 0)
        {
            ShowItemsEnd();
            return;
        }
        ClearCard();
        m_Shown = m_Golist.Dequeue();
        m_ItemMoving = true;
        m_LastCard = m_Item.Copy(m_ItemPos);
        // Before it turns over: a slow frame would show an empty card.
        m_LastCard.SetInfo(m_Shown.Item.itemID, m_Shown.Row.Type == DropItemType.Skin ? 1 : m_Shown.Item.itemCount);
        if (m_Shown.Row.Type == DropItemType.SkinPiece && IsDoublePiece(LocalResources.SkinTable.Get(m_Shown.Row.TypeId).ResidenceID)) m_LastCard.ShowDouble();
        m_BoxAnimator.Trigger(m_AnimationTrigger);
        m_ClickBoxFx.Copy(m_Box.Owner);
        SoundManager.PlayOnce(m_ClickBoxAudio);
        Opening.After(m_delayShowResult, ShowResult);
    }

    protected virtual void ShowItemsEnd() => Owner.Get<UIPage>()!.GoBack();

    void ShowResult()
    {
        if (m_Shown is not { } card || m_LastCard == null) return;
        m_Shown = null;
        if (card.Row.Type != DropItemType.Skin) m_Presentation?.Shown(card.Item);
        SetPieceInfo(card);
        Opening.Cancel(ShowResult);
        if (card.Row.Type == DropItemType.Skin) PresentSkin(card);
        else Opening.After(c_CardRest, LetGo);
    }

    void LetGo()
    {
        m_ItemMoving = false;
        m_Hint.SetActive(true);
    }

    void ClearCard()
    {
        m_LastCard?.Owner.Destroy();
        m_LastCard = null;
        m_Hint.SetActive(false);
        HideDetails();
    }

    void IExample.ShowExample() => Rehearse(DropItemType.Gold, 650);

    IEnumerable<ExampleState> IExample.States =>
        [new("pieces", () => Rehearse(DropItemType.SkinPiece, 6)), new("enough", () => Rehearse(DropItemType.SkinPiece, 99))];

    void Rehearse(DropItemType type, int count)
    {
        DropItem row = LocalResources.DropItemTable.Where(row => row.Type == type).MinBy(static row => HasForeverOfSkin(row.TypeId))!;
        m_Golist.Clear();
        SetInfo(LocalResources.GetBoxListByType(BoxType.Match)[^2].Id, [new() { itemID = row.Id, itemCount = count }], null);
        ShowItem();
    }
}
