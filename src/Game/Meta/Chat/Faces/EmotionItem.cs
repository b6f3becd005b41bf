/*
 * Shows one emotion in a picker and passes a click on to the chat. SetData sets the id and draws
 * the item, and each change of the player's info draws it again while it is shown, so a newly won
 * emotion loses its grey. Pointing at it plays the preview.
 */
using LightUI;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>An emotion to send. It moves while it is pointed at; one that the player lacks is grey and says where to get it.</summary>
public class EmotionItem : Component
{
    const float c_LackingAlpha = .6f, c_FadeSeconds = .2f;

    public UITipsCommonController m_PointerListener;

    /// <summary>The preview, whose frame is the parent.</summary>
    public RelayChatEmotion m_EmotionImg;
    public Image m_Img;
    /// <summary>
    /// Shown when the emotion's own row has no ObtainTip.
    /// </summary>
    public string OwnTips = "请先去赛季秘宝获得该表情";

    RelayChatUI? OnItemClickListener;
    int mId;

    public void SetData(int id, RelayChatUI ui)
    {
        (mId, OnItemClickListener) = (id, ui);
        UpdateUI();
    }

    public void UpdateUI()
    {
        // An id without an item row keeps the picture that was there before.
        if (LocalResources.DropItemTable.Find(mId) is not { } item) return;
        bool isOwned = IsOwnedEmotion(mId);
        (m_Img.Sprite, m_Img.Grey) = (SpriteSource.Inst.FindSprite(item.Icon), !isOwned);
        m_Img.FadeTo(isOwned ? 1 : c_LackingAlpha, c_FadeSeconds);
    }

    public void OnClick()
    {
        // Ownership is looked up at the click, not taken from the last drawing.
        if (IsOwnedEmotion(mId)) OnItemClickListener?.OnEmotionClick(mId);
        else UILobby.Current?.ShowTips(LocalResources.EmotionTable.Find(mId)?.ObtainTip is { Length: > 0 } tip ? tip : OwnTips);
    }

    public void OnEnter()
    {
        m_EmotionImg.SetEmotionId(mId);
        m_EmotionImg.Owner.Parent!.SetActive(true);
    }

    public void OnExit() => m_EmotionImg.Owner.Parent?.SetActive(false);

    protected override void OnCreated() => (m_PointerListener.onEnterCallBack, m_PointerListener.onExitCallBack) = (OnEnter, OnExit);

    protected override void OnEnabled()
    {
        // The preview may still be open from the last time, if the item was hidden under the
        // pointer.
        OnExit();
        this.WhileShown().Listen(ref OnPlayerInfoChanged, UpdateUI);
    }
}

public class RelayChatUI_EmojiItem
{
    public EmotionItem m_EmotionItem;

    /// <summary>
    /// Both keys must match those under which the list's data was filled.
    /// </summary>
    public void Bind(CommonDataCollection args) => m_EmotionItem.SetData(args.Get<int>("itemid"), args.Get<RelayChatUI>("eventTarget"));
}
