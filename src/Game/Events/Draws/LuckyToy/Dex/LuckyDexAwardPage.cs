/*
 * Fills one tab of the catalogue with blocks of looks and turns its pages. Load builds the blocks
 * for m_Type out of the theme, in a different way for each of three kinds, and counts the pages.
 * Turn then slides the whole grid to Place, which follows from m_CurIndex. Buttons and swipes both
 * go through OnPre and OnNext.
 */
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>One kind of look in the catalogue, in blocks; some columns of them are a page.</summary>
public class LuckyDexAwardPage : UIEventListener
{
    const int c_PendantsABlock = 6, c_Week = 7 * UtcTimeStamp.DAYSECOND;
    const float c_SlideSeconds = .3f;

    sealed record Block(string Name, IEnumerable<int> Looks, int NewUntil = 0);

    public DropItemType m_Type;

    /// <summary>How many columns of blocks make a page.</summary>
    public int m_Columns = 2;
    public LuckyDexAwardBlock m_AwardBlockPrefab;
    public LuckyDexTurnPage m_TurnPage;
    public SlidingListener m_SlidingListener;
    public GridGroup m_MainContent;
    public Text m_DescText;

    LuckyToyTheme? m_Theme;
    int m_CurIndex, m_MaxPage;
    Tween m_Slide;

    /// <summary>
    /// With cells 300 wide, a spacing of 20 and 2 columns, the third page lies at -(320 * 2 * 2) =
    /// -1280.
    /// </summary>
    Vector2 Place => new(-(m_MainContent.CellSize.X + m_MainContent.Spacing.X) * m_Columns * m_CurIndex, 0);

    /// <summary>
    /// Makes the next OnEnabled load afresh; without it, showing the page again only returns to the
    /// first page.
    /// </summary>
    public override void OnExitUI() => m_Theme = null;

    public void OnPre() => Turn(-1);
    public void OnNext() => Turn(1);

    protected override void OnCreated()
    {
        m_SlidingListener.OnPre.Add(OnPre);
        m_SlidingListener.OnNext.Add(OnNext);
    }

    protected override void OnEnabled()
    {
        if (m_Theme == null) Load(m_Theme = LocalResources.LuckyToyTable.Find(LuckyToyUI.m_ThemeId) ?? LocalResources.LuckyToyTable.Get(LuckyToyThemes.Skins));
        // A slide still running would carry the grid away from the first page.
        m_Slide.Kill();
        m_CurIndex = 0;
        m_MainContent.Owner.AnchoredPosition = Place;
        m_TurnPage.Owner.SetActive(m_MaxPage > 1);
        m_TurnPage.SetInfo(OnPre, OnNext, m_MaxPage, isHideTurnBtn: false);
    }

    /// <summary>
    /// Families that are out and not yet taken down, each with those skins of the theme that belong
    /// to it.
    /// </summary>
    static IEnumerable<Block> Families(LuckyToyTheme theme) => theme.ResidenceArray.Select(LocalResources.ResidenceTable.Get)
        .Where(static family => family is { UpFrameTimeLeft: <= 0, DownFrameTimeLeft: not 0 })
        .Select(family => new Block(family.Name, theme.SkinArray.Where(id => LocalResources.SkinTable.Get(id).ResidenceID == family.Id), family.UpFrameTime));

    /// <summary>
    /// One block for each skin, named after it; ornaments are left out when their skin's family is
    /// missing or taken down.
    /// </summary>
    static IEnumerable<Block> Ornaments(LuckyToyTheme theme) => theme.DecorationArray.GroupBy(static id => LocalResources.DecorationTable.Get(id).SkinID)
        .Where(static skin => FindResidenceInfoOfSkin(skin.Key) is { DownFrameTimeLeft: not 0 })
        .Select(static skin => new Block(LocalResources.SkinTable.Get(skin.Key).Name, skin));

    /// <summary>
    /// 14 pendants make blocks of 6, 6 and 2, numbered from 0.
    /// </summary>
    static IEnumerable<Block> Pendants(LuckyToyTheme theme) =>
        theme.HangWidgetArray.Chunk(c_PendantsABlock).Select(static (ids, i) => new Block($"{Localization.HangWidget}{i}", ids));

    void Load(LuckyToyTheme theme)
    {
        Block[] blocks = m_Type switch
        {
            DropItemType.Skin => [.. Families(theme)],
            DropItemType.Decoration => [.. Ornaments(theme)],
            DropItemType.HangWidget => [.. Pendants(theme)],
            _ => [],
        };
        m_DescText.Value = theme.ThemeDesc;
        m_MainContent.Owner.Fill(m_AwardBlockPrefab, blocks, (row, block) => row.SetInfos([.. block.Looks.Select(ItemOf)], block.Name, block.NewUntil));
        // Rounded up: 2 columns of 3 make 6 blocks a page, so 7 blocks need (7 + 5) / 6 = 2 pages.
        // No blocks give 0.
        int pageSize = m_Columns * m_MainContent.PerLine;
        m_MaxPage = (blocks.Length + pageSize - 1) / pageSize;
    }

    /// <summary>What the machine gives of a look: for good, but pendants for a week.</summary>
    int ItemOf(int look) => LocalResources.DropItemTable.Find(item => item.Type == m_Type && item.TypeId == look
        && (m_Type == DropItemType.HangWidget ? item.Seconds == c_Week : item.Seconds < 0))?.Id ?? 0;

    void Turn(int step)
    {
        // Presses during a slide are dropped, and so are steps beyond either end.
        if (m_Slide.Playing || m_CurIndex + step < 0 || m_CurIndex + step >= m_MaxPage) return;
        m_TurnPage.SetPage(m_CurIndex += step);
        m_Slide = m_MainContent.Owner.MoveTo(Place, c_SlideSeconds);
    }
}
