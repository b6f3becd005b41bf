/*
 * Shows a page of many rewards and lends it an optional second button. Show opens the page from
 * the given template or the one found by name, and OnSetMoreBtnFuntion then arms and reveals the
 * button. Leaving the page hides the button again, so a later showing that wants it must set it
 * anew.
 */
namespace Game;

/// <summary>A page for many rewards, with room for a second way on, such as another draw.</summary>
public class MultiCommonRewardPopupUI : CommonRewardPopupUI
{
    public AudioItem? m_ItemAudioClip, m_SurperRewardAudioClip;

    /// <summary>The button's caption is the first text below it.</summary>
    public Button m_MoreBtn;

    [NonSerialized] public VoidCallback? m_MoreBtnCallback;

    public static MultiCommonRewardPopupUI? Show(MultiCommonRewardPopupUI? template, VoidCallback? onComplete)
    {
        MultiCommonRewardPopupUI? page = Begin(UILobby.Show<MultiCommonRewardPopupUI>(template?.Owner ?? Templates.Find(nameof(MultiCommonRewardPopupUI))),
            onComplete);
        page?.hasClothMaterial = false;
        return page;
    }

    public void OnSetMoreBtnFuntion(VoidCallback? funtion, string btnText)
    {
        m_MoreBtnCallback = funtion;
        m_MoreBtn.Owner.GetBelow<Text>(inactiveToo: true)?.Value = btnText;
        m_MoreBtn.Owner.SetActive(true);
    }

    public void OnClickMoreBtn()
    {
        // Read before the page is closed, so closing can't change what is called after it. Without
        // a callback the click does nothing.
        if (m_MoreBtnCallback is not { } more) return;
        OnOKClicked();
        more();
    }

    public override void OnExitUI()
    {
        base.OnExitUI();
        m_MoreBtn.Owner.SetActive(false);
    }

    protected override void DoShowEffect(DropItemType type, CommonRewardItem rewardItem)
    {
        // Percent items count as rare here: they get an additional effect, and their own sound in
        // place of the ordinary one.
        bool rare = type == DropItemType.Percent;
        rewardItem.m_SkinEffect?.SetActive(type is DropItemType.Skin or DropItemType.SkinPiece or DropItemType.Decoration or DropItemType.HangWidget);
        rewardItem.m_SurperRewardEffect?.SetActive(rare);
        rewardItem.m_Effect?.SetActive(true);
        SoundManager.PlayOnce(rare ? m_SurperRewardAudioClip : m_ItemAudioClip);
        if (rewardItem.m_ProBar is { m_Show: true } bar) bar.Owner.SetActive(true);
    }
}
