/*
 * Opens a page for a cloth that was gained, gained a star or came closer to its next one. Show
 * opens the page and passes the cloth to SetInfo, which settles the SummonType that decides what
 * Draw shows. TryShowClothPro first picks a cloth by comparing its progress with the one
 * remembered in the local preferences. The close button appears after a delay, and closing may
 * lead on to an event's pack.
 */
using GameMessages;
using static Game.ClothManager;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Presents a new cloth or star, or the progress towards one.</summary>
public class GainNewClothUI : UIEventListener, IExample
{
    /// <summary>How the player came by it; None lets the page see for itself.</summary>
    public enum SummonType { None = -1, FirstSummon, UpdateSummon, TimeLimited, ProUp, ProMax }

    /// <summary>
    /// Followed by the cloth's id, it is the key of the progress last seen by TryShowClothPro.
    /// </summary>
    const string CLOTH_LAST_PROGRESS = "ClothLastProgress";
    const float c_StarDelay = .5f, c_CloseDelay = 2;

    public ClothStage m_Stage;
    public ClothStars m_Stars;
    public AudioItem m_StartSound;
    public SceneObject m_GetFX, m_ShengXingFX, m_CloseButton, m_GotoSummon, m_Bar;

    /// <summary>By <see cref="SummonType"/>.</summary>
    public UIStateItem m_TopText, m_BottomText;
    public Text m_NameText, m_DescText, m_NumberText, m_StarText, m_Progress;
    public Image m_BarFill;

    [NonSerialized] public int m_ClothID;
    [NonSerialized] public SummonType m_SummonType;

    /// <param name="template">Null for the page that all share.</param>
    public static GainNewClothUI? Show(GainNewClothUI? template, int clothID, SummonType summonType, VoidCallback? OnClose)
    {
        GainNewClothUI? page = UILobby.Show<GainNewClothUI>(template?.Owner ?? Templates.Find(nameof(GainNewClothUI)));
        // Callers may chain further pages to OnClose, so it also runs when nothing could be
        // opened.
        if (page == null) OnClose?.Invoke();
        page?.Owner.Get<UIPage>()!.OnCloseOnce += OnClose;
        page?.SetInfo(clothID, summonType);
        return page;
    }

    /// <summary>Shows how far a cloth's type has come, or without one the best of those that have advanced. False when there is none.</summary>
    /// <param name="gained">Unless a cloth is named, only those count that need one of these materials; null for all.</param>
    public static bool TryShowClothPro(GainNewClothUI? template, VoidCallback? OnClose, int clothID, HashSet<int>? gained = null)
    {
        // Both 0 and 1 stand for no particular cloth.
        bool named = clothID > 1;
        SkinInfo? chosen = null;
        float best = 0;
        foreach (SkinInfo cloth in GetSummonClothList())
        {
            if (named && cloth.ClothTypeID != ClothIDToTypeID(clothID)) continue;
            // Skipped before the progress is stored, so what this cloth has gained still counts in
            // a later call.
            if (!named && gained != null && !Array.Exists(MaterialsOf(cloth.Id), need => gained.Contains(need.ItemID))) continue;
            float last = GetPrefValueFloat(CLOTH_LAST_PROGRESS + cloth.Id), progress = GetClothSummonProgress(cloth.Id);
            // Stored for a cloth even if another is chosen, so each advance is noticed once. From
            // .4 to .6 it qualifies; called again at .6, it no longer does unless it is named.
            SetPrefValue(CLOTH_LAST_PROGRESS + cloth.Id, progress);
            // The higher star wins whatever the progress: star 2 at .3 beats star 1 at .9. Among
            // equal stars the greater progress wins, and a tie goes to the later cloth.
            bool better = chosen == null || chosen.Star < cloth.Star || chosen.Star == cloth.Star && best <= progress;
            bool complete = cloth.Star == MaxStar && IsClothForeverOwned(cloth.Id);
            if ((named || last < progress) && better && !complete) (chosen, best) = (cloth, progress);
        }
        if (chosen != null) Show(template, chosen.Id, best < 1 ? SummonType.ProUp : SummonType.ProMax, OnClose);
        return chosen != null;
    }

    public void SetInfo(int clothID, SummonType summonType)
    {
        // A cloth without a star is refused like a missing one; Draw counts on at least one star
        // for its index.
        if (LocalResources.SkinTable.Find(clothID) is not { Star: > 0 } cloth)
        {
            Debugger.LogError($"GainNewClothUI Error:ClothID = {clothID} can not find in skin table.");
            return;
        }
        m_ClothID = clothID;
        // For None the type follows from ownership: not owned shows progress, an end time of 0 or
        // more means on loan, and otherwise the star decides. A cloth of star 3 that is owned for
        // good gives UpdateSummon.
        m_SummonType = summonType != SummonType.None ? summonType : FindOwned(clothID) switch
        {
            null => GetClothSummonProgress(clothID) < 1 ? SummonType.ProUp : SummonType.ProMax,
            { expiredTimeStamp: >= 0 } => SummonType.TimeLimited,
            _ => cloth.Star == 1 ? SummonType.FirstSummon : SummonType.UpdateSummon,
        };
        Draw(cloth);
        SoundManager.PlayOnce(m_StartSound);
    }

    public void OnGotoSummonClicked()
    {
        // Read before this page is closed; the wardrobe must be open before its shop can select
        // the cloth.
        int cloth = m_ClothID;
        Owner.Get<UIPage>()!.GoBack();
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.Cloth);
        GarderobeUI.Instance?.m_ClothUI.Owner.GetBelow<BuyClothUI>(inactiveToo: true)?.Select(cloth);
    }

    public override void OnEnterUI(int param)
    {
        m_CloseButton.SetActive(false);
        Opening.After(c_CloseDelay, ShowCloseButton);
        GetClothStoreInfo();
    }

    /// <summary>Who is still short of materials is offered the pack of the running event.</summary>
    public override void OnExitUI()
    {
        if (m_SummonType != SummonType.ProUp || !IsDuringActivity(Settings?.clothActivityTime)) return;
        // The pack has a time of its own within the event's data, so that is fetched anew before
        // it is checked.
        RefreshClothActivity(static () =>
        {
            if (IsDuringActivity(ClothActivity?.discountGiftInfo?.time)) ClothActivityUpUI.TryShowGiftUI();
        });
    }

    void Draw(SkinInfo cloth)
    {
        m_Stage.Show(cloth.Id, entrance: false);
        // The enum's value is the index of the state, from 0 for FirstSummon to 4 for ProMax.
        // SetInfo has replaced None by now.
        m_TopText.State = m_BottomText.State = (int)m_SummonType;
        (m_NameText.Value, m_DescText.Value) = (cloth.Name, cloth.Desc);
        m_NumberText.Value = NumberText.Of(GetForeverClothCount());
        m_StarText.Value = NumberText.Of(GetSummonedClothMaxStar(cloth.Id));
        m_Bar.SetActive(m_SummonType is SummonType.ProUp or SummonType.ProMax);
        m_GotoSummon.SetActive(m_Bar.ActiveSelf);
        m_BarFill.FillAmount = m_SummonType == SummonType.ProMax ? 1 : GetClothSummonProgress(cloth.Id);
        m_Progress.Value = m_SummonType == SummonType.ProMax ? "100%" : FormatProgress(m_BarFill.FillAmount);
        m_GetFX.ShowAnew();
        ShowStar();
        if (m_SummonType != SummonType.UpdateSummon) return;
        // A new star is first left dark and lit half a second later, under its effect. For star 3,
        // two are shown, the effect plays at index 2, and ShowStar then draws the full number.
        m_Stars.Show(cloth.Star - 1);
        m_ShengXingFX.Copy(m_Stars.m_Lit[cloth.Star - 1].Parent);
        Opening.After(c_StarDelay, ShowStar);
    }

    void ShowStar() => m_Stars.Show(GetClothStarNumber(m_ClothID));
    void ShowCloseButton() => m_CloseButton.SetActive(true);

    void IExample.ShowExample() => ShowExample(60201, SummonType.FirstSummon);

    IEnumerable<ExampleState> IExample.States =>
    [
        new("star", () => ShowExample(60103, SummonType.UpdateSummon)),
        new("timed", () => ShowExample(60402, SummonType.TimeLimited)),
        new("progress", () => ShowExample(60601, SummonType.ProUp)),
        new("complete", () => ShowExample(60501, SummonType.ProMax)),
    ];

    /// <summary>
    /// With the type given, SetInfo doesn't look at what the player owns, and the close button
    /// needn't be waited for.
    /// </summary>
    void ShowExample(int clothID, SummonType type)
    {
        SetInfo(clothID, type);
        ShowCloseButton();
    }
}
