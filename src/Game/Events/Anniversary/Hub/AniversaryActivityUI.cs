/*
 * Draws a button for each event of the anniversary. Opening the page, or coming back to it, draws
 * what is already known, then asks for the red points and the events, and each answer draws the
 * page again. The static methods answer for a single event which grade it needs, whether it has
 * news and where it leads; they need no open page, and the icon that leads here also calls the one
 * for red points.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>All events of the anniversary on one page, a button each, also those that the hub has no tab for.</summary>
public class AniversaryActivityUI : UIEventListener
{
    /// <summary>The exchange that belongs to the anniversary's offers.</summary>
    const int c_OwnExchange = 2;

    public UIMultiBlockBatching m_BlockBatching;
    public AniversaryActivityBtn m_BtnTemplate;
    public SceneObject m_Empty;

    public static int GetSubModule(OpenModuleType type) => type == OpenModuleType.NationalDayMicroPay ? c_OwnExchange : 0;

    /// <summary>
    /// Three events have a grade of their own in the settings. Another type takes the grade of the
    /// game mode whose module it is, or the anniversary's general grade if no mode matches. Before
    /// the settings are there the answer is 0.
    /// </summary>
    public static int GetUnlockGrade(OpenModuleType type) => Settings is not { } settings ? 0 : type switch
    {
        OpenModuleType.DogTribute => settings.dogUnlockGrade,
        OpenModuleType.ClothActivityUp => settings.clothUnlockGrade,
        OpenModuleType.DivinationActivity => settings.divinationGrade,
        _ => GameMode.All.Find(mode => mode.Module == type)?.UnlockGrade ?? settings.aniversary3Grade,
    };

    /// <summary>
    /// Without the module states the answer is false, even for the two events that have rules of
    /// their own. The ladder needs a current chest and enough keys for it: 5 keys for a chest that
    /// needs 5 give a red point, 4 don't. A chest missing from the table compares with null, which
    /// is false.
    /// </summary>
    public static bool GetRedPoint(OpenModuleType type) => ModuleStatusTip.Inst is { } states && type switch
    {
        OpenModuleType.NationalDayMicroPay => OffersHaveNews(),
        OpenModuleType.BoxActivity => BoxActivityInfo is { boxID: not 0 } ladder && ladder.selfKeys >= LocalResources.BoxTable.Find(ladder.boxID)?.NeedKeys,
        _ => states.GetRedPoint(ModuleType.ANIVERSARY_ENTRY_PAGE, (int)type),
    };

    /// <summary>The dog's tribute leads to its award once it is over.</summary>
    public static void JumpModule(OpenModuleType type, int subModule)
    {
        if (type == OpenModuleType.DogTribute && !TimeWindow.Of(Settings?.dogTributeTime, Includes.Begin).IsOpen)
        {
            // Between the two windows, or after both, a click does nothing.
            if (!TimeWindow.Of(Settings?.dogRewardTime, Includes.Begin).IsOpen) return;
            type = OpenModuleType.DogAward;
        }
        JumpModuleManager.Inst?.RequestAndJump(type, subModule: subModule);
    }

    public override void OnEnterUI(int param) => Refresh();
    public override void OnComeBackUI() => Refresh();

    static bool OffersHaveNews()
    {
        NationalDayMicroPayIcon.GetRedPoint(out bool free, out bool exchange);
        // A free offer counts each time. An exchange counts only until its red point has been
        // marked as shown.
        return free || exchange && !NationalDayMicroPayIcon.m_IsRedPointShowed;
    }

    void Refresh()
    {
        UpdateContent();
        ModuleStatusTip.Inst?.RefreshStatus(Opening.Guard(UpdateContent));
        // Asks silently only if events are already on show; an empty list counts as having none.
        AniversaryData.Inst.RefreshActivityInfo(Opening.Guard(UpdateContent), silent: AniversaryData.Inst.HasData);
    }

    void UpdateContent()
    {
        AniversaryActivity[] activities = AniversaryData.Inst.Info?.activities ?? [];
        // Before the first answer the list is empty too, so the note that there are no events
        // waits until Info is there.
        m_Empty.SetActive(activities.Length == 0 && AniversaryData.Inst.Info != null);
        foreach ((int i, AniversaryActivityBtn button) in m_BlockBatching.ArrangeT(activities.Length, m_BtnTemplate).Index()) button.SetInfo(activities[i]);
    }
}
