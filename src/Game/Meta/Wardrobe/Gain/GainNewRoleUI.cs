using System.Collections;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Presents a new skin: alone at first, then beside its family, whose awards it claims on the spot.</summary>
public class GainNewRoleUI : UIEventListener, IReward, IExample
{
    const float c_SlideDelay = 1.8f, c_SlideSeconds = .5f, c_ButtonDelay = 3.5f, c_BetweenAwards = .6f;

    /// <summary>The award of a whole family is celebrated right after the first.</summary>
    const int c_LastSlot = 3;

    public SlitherPreviewUI m_SkinPreview;
    public AudioItem m_StartSound, m_MoveSound, m_EffSound;

    /// <summary>The snake's half, and the family's.</summary>
    public SceneObject m_Left, m_Right;

    /// <summary>How far the snake makes way for its family.</summary>
    public Vector2 m_LeftTweenPosition;
    public SkillTree m_SkillTree;
    public Text m_ResidentName, m_SkinName, m_SkinNumText, m_HadSkinTips, m_ExtraTipText;
    public SceneObject m_AwardIconTrySkill, m_Bottom, m_GetFX, m_Awards;
    public GainAwardRow m_AwardRow;

    [NonSerialized] public int m_SkinID;

    ResidenceInfo? m_Residence;
    List<GainAwardRow> m_Rows = [];
    Routine? m_Claiming;
    Tween m_Slide;

    public static GainNewRoleUI? Inst { get => field.IfAlive(); private set; }

    /// <param name="template">Null for the page that all share.</param>
    /// <param name="skinID">The skin.</param>
    /// <param name="onComplete">Follows when the page is closed.</param>
    /// <param name="itemCount">Above 1 the player had it already, and gets so many pieces.</param>
    /// <param name="dropItemID">The item, whose name tells for how long; 0 for none.</param>
    public static void ShowGainNewRole(GainNewRoleUI? template, int skinID, VoidCallback? onComplete, int itemCount = 1, int dropItemID = 0)
    {
        GainNewRoleUI? page = UILobby.Show<GainNewRoleUI>(template?.Owner ?? Templates.Find(nameof(GainNewRoleUI)));
        if (page == null)
        {
            onComplete?.Invoke();
            return;
        }
        page.Init(skinID, itemCount, dropItemID);
        int item = dropItemID > 0 ? dropItemID : SkinItems.ForGood(skinID);
        page.Opening.TellWhoIsLedAway(new ItemInfo { itemID = item, itemCount = itemCount });
        // Also where a match ends the page: more may be to be told of.
        if (onComplete != null) page.Opening.Finally(onComplete);
    }

    /// <summary>Presents a skin that was won, or tells of the pieces that came in its place. An offer for skins may follow.</summary>
    /// <param name="won">The skin's item, as the servers gave it.</param>
    /// <param name="onComplete">Follows when the page is closed.</param>
    /// <param name="tellWhere">Whether the page says where a new one is put on.</param>
    /// <param name="isAll">False where more of the same prize is still to come, which no offer may cover.</param>
    public static void Present(ItemInfo won, VoidCallback? onComplete = null, bool tellWhere = false, bool isAll = true)
    {
        int pieces = Math.Max(won.itemCount, won.exchangeItemCount);
        ShowGainNewRole(null, LocalResources.DropItemTable.Get(won.itemID).TypeId, () =>
        {
            if (isAll) ShowDirectionalGift(DirectionalGiftEnum.Evolution);
            onComplete?.Invoke();
        }, pieces, won.itemID);
        if (tellWhere && pieces <= 1) Inst?.SetExtraTip(Localization.CommonRewardPopupExtraTip);
    }

    public void SetExtraTip(string tips) => m_ExtraTipText.Value = tips;

    /// <summary>A press anywhere ends the entrance; the next one on the button closes the page.</summary>
    public void OnHurry()
    {
        m_Slide.Complete();
        m_Bottom.SetActive(true);
    }

    public void OnClose() => Owner.Get<UIPage>()!.GoBack();

    /// <summary>Of several skins in a row, the last one shows what they did for the dress level.</summary>
    public override void OnExitUI()
    {
        RefreshAssetsInfo(static () =>
        {
            if (UILobby.Current?.IsCurrentPage<GainNewRoleUI>() != true) DressLevelManager.Inst.TryShowLevelUpAnimation();
        });
    }

    protected override void OnEnabled() => Inst = this;

    void Init(int skinID, int itemCount, int dropItemID)
    {
        SkinInfo skin = LocalResources.SkinTable.Get(m_SkinID = skinID);
        bool again = itemCount > 1;
        SoundManager.PlayOnce(m_StartSound);
        m_GetFX.ShowAnew();
        m_SkinPreview.PreviewSkins(skinID, 0, 0, 0, 0, 0);
        DropItem? item = LocalResources.DropItemTable.Find(dropItemID);
        bool lent = item is { Seconds: > 0 };
        m_SkinName.Value = item is { Name: not "" } ? item.Name : skin.Name;
        int owned = (PlayerInfo?.skinsOwned ?? []).Count(one => one.skinID != skinID && IsAbsoluteSkinOwned(one.skinID)) + (lent ? 0 : 1);
        m_SkinNumText.Value = again ? "" : StringUtility.Format(Localization.GainNewRoleTips, owned);
        m_HadSkinTips.Value = again ? StringUtility.Format(Localization.GainNewRoleWarningTips, itemCount) : "";
        SetExtraTip("");

        m_Residence = LocalResources.ResidenceTable.Find(skin.ResidenceID) is { IsCanShow: not 0 } shown ? shown : null;
        m_Claiming = null;
        m_Slide.Kill();
        m_Left.AnchoredPosition = Vector2.Zero;
        m_Right.SetActive(m_Residence != null);
        m_Bottom.SetActive(m_Residence == null || again);
        m_SkillTree.m_Button?.Alpha = 1;
        if (m_Residence == null) return;
        if (ResidenceAwardStatus == null) RefreshResidenceAwardStatus();
        DrawResidence(m_Residence, skin.SkillID);
        SlideIn(atOnce: again);
        m_SkillTree.OnIconAnimateOn = again ? ClaimAwards : Opening.Finally(ClaimAwards);
        m_SkillTree.SetResidenceSkillTreeInfo(m_Residence.Id, lent ? 0 : skinID, itemCount, skin.SkillID);
    }

    void DrawResidence(ResidenceInfo residence, int skill)
    {
        int owned = CollectSkinsOwnedOfResidence(residence.Id, null);
        m_ResidentName.Value = residence.Name;
        m_Rows = m_Awards.Fill(m_AwardRow, residence.Awards, (row, award) => row.SetInfo(LocalResources.ResidenceAwardTable.Get(award), owned));
        m_AwardIconTrySkill.SetActive(skill != 0 && owned < residence.SkinCount);
    }

    void SlideIn(bool atOnce)
    {
        m_Right.Get<CanvasGroup>()!.Alpha = 0;
        m_Slide = Tween.Sequence(this).Wait(c_SlideDelay)
            .Append(m_Left.MoveTo(m_LeftTweenPosition, c_SlideSeconds).Ease(Ease.InOutCubic))
            .Append(m_Right.FadeTo(1, c_SlideSeconds / 2));
        if (atOnce)
        {
            m_Slide.Complete();
            return;
        }
        Opening.After(c_SlideDelay, () => SoundManager.PlayOnce(m_MoveSound));
        Opening.After(c_ButtonDelay, () => m_Bottom.SetActive(true));
    }

    /// <summary>The claims go on when the page is closed meanwhile.</summary>
    void ClaimAwards()
    {
        if (m_Residence != null) m_Claiming ??= UILobby.Current?.StartRoutine(Claim(m_Residence, Opening));
    }

    IEnumerator Claim(ResidenceInfo residence, UIScope opening)
    {
        int owned = CollectSkinsOwnedOfResidence(residence.Id, null);
        List<int> claimed = [];
        foreach ((int slot, int award) in residence.Awards.Index())
        {
            if (owned < LocalResources.ResidenceAwardTable.Get(award).Reach || IsReceiveResidenceAward(award, true)) continue;
            bool over = false;
            GameHttpManager.Inst?.SendNoWait(new HttpRequestReceiveResidenceAward { receiveID = award }, answer =>
            {
                ResidenceAwardStatus = answer;
                claimed.Insert(slot != c_LastSlot ? claimed.Count : claimed.Contains(0) ? 1 : 0, slot);
            }, () => over = true);
            while (!over) yield return null;
        }
        foreach (int slot in claimed)
        {
            yield return Wait.Seconds(c_BetweenAwards);
            if (opening.Ended) yield break;
            m_Rows[slot].SetInfo(LocalResources.ResidenceAwardTable.Get(residence.Awards[slot]), owned);
            m_Rows[slot].Celebrate();
            SoundManager.PlayOnce(m_EffSound);
        }
    }

    void IExample.ShowExample()
    {
        Init(11301, 1, 0);
        m_Slide.Complete();
        m_Bottom.SetActive(true);
    }

    IEnumerable<ExampleState> IExample.States =>
    [
        new("again", () =>
        {
            Init(10103, 5, 0);
            SetExtraTip(Localization.ExchangeEnd);
        }),
        new("alone", () => Init(12205, 1, 0)),
    ];
}
