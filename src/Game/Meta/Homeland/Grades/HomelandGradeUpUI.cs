/*
 * Shows what a newly reached grade brings and lets the player claim its award. TryPopup decides
 * whether the window opens, first by a stored flag and then by the server's list of taken grades;
 * entering sets the flag. A claim closes the window and refreshes the player, and if the awards
 * raised the experience, AnnounceGain starts the round again.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Celebrates a new grade of the home, once, and hands out its award.</summary>
public class HomelandGradeUpUI : UIEventListener, IExample
{
    public const string HOMELAND_GRADE_UP_SHOWED_GRADE = "HOMELAND_GRADE_UP_SHOWED_GRADE";

    public HomelandGradeGains m_Gains;

    [NonSerialized] public VoidCallback? OnExitCallBack;

    /// <summary>
    /// Read from the player's public info, so it changes only once that has been refreshed.
    /// </summary>
    static int TotalExp => LocalDataCenter.GetParam(PlayerInfo?.publicInfo, PublicParamType.HomelandExp);

    /// <summary>Says how much experience came, and celebrates the grade that it may have brought.</summary>
    public static void AnnounceGain(int exp)
    {
        UILobby.Current?.ShowTips(StringUtility.Format(Localization.BuyFurnitureSucess, exp));
        ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.HomelandGradeUpUI, null, null, null);
    }

    /// <summary>Where the grade's award was taken already, neither callback follows.</summary>
    public static void TryPopup(HomelandGradeUpUI template, VoidCallback? onSuccessCallBack, VoidCallback? onFailureCallBack)
    {
        int grade = HomelandManager.m_HomelandLevel;
        // The grade is part of the key, so each grade has a flag of its own. Grade 1 is where
        // everyone starts and isn't celebrated.
        if (grade <= 1 || GetPrefValue(HOMELAND_GRADE_UP_SHOWED_GRADE + grade))
        {
            onFailureCallBack.Raise();
            return;
        }
        HomelandManager.GetGotGrade(taken =>
        {
            if (taken.Contains(grade)) return;
            UILobby.Show<HomelandGradeUpUI>(template.Owner);
            onSuccessCallBack.Raise();
        });
    }

    public override void OnEnterUI(int param)
    {
        // Marked on entering, not on claiming, so a player who leaves without the award isn't
        // shown the same grade again.
        SetPrefValue(HOMELAND_GRADE_UP_SHOWED_GRADE + HomelandManager.m_HomelandLevel, true);
        RefreshUI();
    }

    public override void OnExitUI() => Events.Take(ref OnExitCallBack).Raise();

    public void RefreshUI()
    {
        int grade = HomelandManager.m_HomelandLevel;
        // Looks the rows up by level, not by id. Without both there is no difference to show, so
        // the window closes.
        if (RowOf(grade) is { } row && RowOf(grade - 1) is { } before) m_Gains.Show(row, before);
        else Close();

        static HomelandGradesTableInfo? RowOf(int level) => LocalResources.HomelandGradesTable.Find(row => row.Level == level);
    }

    public void OnReceviedClicked()
    {
        // Kept before the claim, since the gain is the difference to the refreshed total: 1200
        // before and 1350 after announces 150.
        int before = TotalExp;
        Opening.Claim(new HttpRequestHomelandGetGradeAward { grade = HomelandManager.m_HomelandLevel }, static answer => answer.awards, onTaken: () =>
        {
            // Closes before the refresh, so this window is dismissed before AnnounceGain asks for
            // another celebration.
            Close();
            // Furniture among the awards brings experience of its own.
            RefreshPlayerInfo(() =>
            {
                if (TotalExp > before) AnnounceGain(TotalExp - before);
            });
        });
    }

    void IExample.ShowExample() => GradeExample.ReachNext(RefreshUI);

    void Close() => Owner.Get<UIPopup>()?.GoBack();
}
