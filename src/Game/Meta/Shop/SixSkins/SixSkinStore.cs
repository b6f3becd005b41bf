/*
 * Sells a draw from a family of skins and plays the light that ends on the skin won. A purchase
 * first tells the servers the family, then pays, then refreshes SixSkinStoreInfo, whose residence
 * field names the family that was paid for. UpdateData takes that field and starts the draw while
 * the page is shown; DrawUnseen does it if the field is still set after the payment. ShowFamily
 * fills m_lstSkinID and m_Icons in the same order, and Highlight and Spin index both with
 * m_iSelectIndex.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>One skin out of a family of six, for real money and once a family. A light runs over the six and stops on it.</summary>
public class SixSkinStore : Component
{
    public const int c_DrawSkinPayID = 2400001;

    public UITabPage m_TabPage;
    public UITabButton m_Chip;
    public SixSkinIcon m_Icon;
    public SceneObject m_Families, m_SkinItems, m_Recharge_6Ybtn, m_Drawn, m_Mark, m_PieceBtn;
    public Text m_txtDrawTip, m_txtDate, m_txtSkinName, m_txtPrice, m_Promise;
    public SlitherPreviewUI m_SlitherPreview;
    public List<Color> m_skinQualityColor;

    readonly List<int> m_lstSkinID = [];
    List<SixSkinIcon> m_Icons = [];
    int m_Family, m_iSelectIndex;

    static DiretStoreResidencesDrawInfo[] Families => SixSkinStoreInfo?.datas ?? [];

    /// <summary>The light slows down, and stops on the skin from its 25th step on; on none of the six, after the 36th.</summary>
    public static float PauseAfter(int steps) => steps < 10 ? .05f : steps < 20 ? .1f : .15f;
    /// <summary>
    /// With six icons and a start at 0, step n lights icon n % 6: icon 1 can stop at step 25, while
    /// icon 0 has to wait for step 30. The pauses before step 25 add up to 9 × .05 + 10 × .1 + 5 ×
    /// .15 = 2.2 seconds.
    /// </summary>
    public static bool Stops(int steps, bool onDrawnSkin) => steps >= 25 && (steps > 35 || onDrawnSkin);

    protected override void OnEnabled()
    {
        // The listeners come before the requests below, so that the answers find UpdateData in
        // place.
        this.WhileShown().Listen(ref OnSixSkinStoreInfoChange, UpdateData);
        this.WhileShown().Listen(m_TabPage.OnTabChanged, ShowFamily);
        m_txtPrice.Value = StringUtility.Format(Localization.StoreDrawForMoney, LocalResources.GoodsTable.Get(c_DrawSkinPayID).Yuan);
        ActivityTime? time = Settings?.drawSkinActivityTime;
        m_txtDate.Value = IsDuringActivity(time) ? time.Written(EventDates.WithYear) : "";
        OnSixSkinStoreInfo();
        OnPieceStoreInfo();
    }

    public void OnClickSkinIcon(int index)
    {
        if (!this.IsDrawing()) Highlight(index);
    }

    public void OnClickRecharge_6Ybtn()
    {
        // A skinId of 0 means that nothing was drawn from the family yet; a missing family fails
        // the pattern too. The active mark stands for a payment under way.
        if (this.IsDrawing() || m_Mark.ActiveSelf || Families.ElementAtOrDefault(m_Family) is not { skinId: 0 } family) return;
        if (LocalResources.GoodsTable.Find(c_DrawSkinPayID) is not { } goods) return;
        this.WhileShown().OnceForScreen(new HttpRequestSelectDrawResidencesId { id = family.residencesId }, _ =>
        {
            Cover();
            // The servers remember which family was paid for, whatever is selected by then.
            DoPay(goods.Id, goods.ItemDesc, onSuc: _ => OnSixSkinStoreInfo(DrawUnseen));
        });
    }

    public void ShowProbabilityUI() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.SkinDrawActivityProbabilityUI, null, null, null);

    void UpdateData()
    {
        if (this.IsDrawing() || SixSkinStoreInfo is not { } info) return;
        // A family that was paid for takes over the selection; otherwise paid is -1 and the
        // current tab stays.
        int paid = Array.FindIndex(Families, family => family.residencesId == info.residence), selected = paid < 0 ? m_Family : paid;
        // Cleared before the draw, because DrawUnseen reads the same field: whichever comes first
        // takes the family, and the other finds 0 and sends nothing.
        info.residence = 0;
        m_TabPage.Fill(m_Families.Fill(m_Chip, Families.Length), static i => (LocalResources.ResidenceTable.Get(Families[i].residencesId).Name, null!));
        // Selected before OnDrawIng, since the light runs over the icons that ShowFamily fills on
        // a tab change.
        m_TabPage.SetSelectedTabIndex(selected);
        m_PieceBtn.SetActive(HasPieceStoreInfo() && Array.Exists(Families, static family => family.skinId > 0));
        if (paid >= 0) OnDrawIng(Families[paid].residencesId);
    }

    void ShowFamily()
    {
        m_Family = Math.Max(0, m_TabPage.GetSelectedTabIndex());
        if (Families.ElementAtOrDefault(m_Family) is not { } family) return;
        m_lstSkinID.Clear();
        CollectSkinsOfResidence(family.residencesId, m_lstSkinID);
        m_Icons = m_SkinItems.Fill(m_Icon, m_lstSkinID.Index(), static (icon, skin) => icon.SetInfo(skin.Index, skin.Item));
        m_Recharge_6Ybtn.SetActive(family.skinId == 0);
        m_Drawn.SetActive(family.skinId > 0);
        m_Promise.Value = m_lstSkinID.TrueForAll(HasForeverOfSkin) ? Localization.StoreDrawFamilyComplete : Localization.StoreDrawForGood;
        m_txtDrawTip.Value = StringUtility.Format(Localization.StoreDrawnSkin, LocalResources.SkinTable.Find(family.skinId)?.Name ?? "");
        // IndexOf gives -1 for a family without a drawn skin, which lights the first icon.
        Highlight(Math.Max(0, m_lstSkinID.IndexOf(family.skinId)));
    }

    void Highlight(int index)
    {
        // With no icons even index 0 is turned away, and the selection stays as it was.
        if (index >= m_Icons.Count) return;
        m_iSelectIndex = index;
        foreach ((int i, SixSkinIcon icon) in m_Icons.Index()) icon.m_Selected.SetActive(i == index);
        SkinInfo skin = LocalResources.SkinTable.Get(m_lstSkinID[index]);
        m_SlitherPreview.PreviewSkins(skin.Id, 0, 0, 0, 0, 0);
        m_txtSkinName.Value = skin.Name;
        if (skin.Quality >= 0 && skin.Quality < m_skinQualityColor.Count) m_txtSkinName.Color = m_skinQualityColor[skin.Quality];
    }

    /// <summary>Keeps presses off until the payment is over; one that is cancelled tells nobody.</summary>
    void Cover()
    {
        m_Mark.SetActive(true);
        this.RenewScope().WhenFree(() => m_Mark.SetActive(false));
    }

    /// <summary>Draws for a player who has left the store while the payment was under way.</summary>
    static void DrawUnseen()
    {
        if (SixSkinStoreInfo is not { residence: > 0 and var family } info) return;
        info.residence = 0;
        GameHttpManager.Inst?.Send(new HttpRequesDiretStoreDrawSkin { id = family }, static answer =>
        {
            if (answer.items is [{ } won, ..]) Presentation.AfterRefresh(() => Present(won));
        });
    }

    void OnDrawIng(int family) => this.RunDraw(new HttpRequesDiretStoreDrawSkin { id = family }, drawing =>
    {
        // The cover of the payment would be lifted too early.
        this.RenewScope();
        m_Mark.SetActive(false);
        m_Mark.SetActive(drawing);
    }, Spin, static answer =>
    {
        OnSixSkinStoreInfo();
        if (answer.items is [{ } won, ..]) Presentation.OutsideMatch(() => Present(won));
    });

    void Spin(HttpResponseDiretStoreDrawSkin answer, VoidCallback stopped)
    {
        UIScope shown = this.WhileShown();
        // The skin is 0 if the answer holds no item; with no such id in the list the light runs on
        // to step 36.
        int steps = 0, skin = answer.items is [{ } won, ..] ? LocalResources.DropItemTable.Get(won.itemID).TypeId : 0;
        Highlight(0);
        Step();

        void Step()
        {
            // The remainder leads from the last icon back to the first; Max avoids a division by
            // zero when there are no icons.
            Highlight((m_iSelectIndex + 1) % Math.Max(1, m_Icons.Count));
            steps++;
            if (Stops(steps, m_lstSkinID.ElementAtOrDefault(m_iSelectIndex) == skin)) shown.After(.4f, stopped.Invoke);
            else shown.After(PauseAfter(steps), () => Step());
        }
    }

    static void Present(ItemInfo won) => GainNewRoleUI.Present(won, tellWhere: true);
}
