/*
 * Offers the next size of the home and sends the purchase. SetInfo fills the prices through the
 * base class; its buttons end in SpendMsg, which checks the grade again before it pays. The static
 * check is shared with whoever wants to know beforehand whether an expansion is possible.
 */
using GameMessages;

namespace Game;

/// <summary>Makes the home one size larger. Whoever opened it closes it afterwards.</summary>
public class HomelandExpandUI : ExpansionDialog, IExample
{
    public static void Show(UIPopup? template, HomelandAreaSize targetSize, VoidCallback? onSuccess) =>
        UILobby.Show<HomelandExpandUI>(template?.Owner)?.SetInfo(targetSize, onSuccess);

    /// <summary>Whether there is a larger one, and the grade that the player still needs for it, else 0.</summary>
    public static void IsCanExpandHomeland(out int targetLevel, out bool isFound)
    {
        // Looks for the grade whose largest size is exactly one above the room's. Without a room
        // there is nothing to compare, so none is found.
        HomelandGradesTableInfo? grade = HomelandController.Inst is not { } room ? null
            : LocalResources.HomelandGradesTable.Find(row => row.HomelandMaxSize == (int)room.m_HomelandAreaSize + 1);
        isFound = grade != null;
        // A grade that needs level 5 gives 5 to a home of level 3, and 0 to one of level 5. Where
        // no grade was found the comparison with null is false, which gives 0 too, so isFound has
        // to be read as well.
        targetLevel = HomelandManager.m_HomelandLevel < grade?.Level ? grade.Level : 0;
    }

    /// <summary>As in "24x24".</summary>
    public static string Cells(HomelandAreaSize size) => $"{HomelandManager.GetHomelandSizeGridCount(size)}x{HomelandManager.GetHomelandSizeGridCount(size)}";

    public void SetInfo(HomelandAreaSize targetSize, VoidCallback? onSuccess)
    {
        m_OnSuccess = onSuccess;
        ShowData(LocalResources.HomelandExpandTable.Find(row => row.Size == targetSize), Cells(targetSize - 1), Cells(targetSize));
    }

    public override void SpendMsg(HomeLandObjectBuyType type)
    {
        // Buy comes here directly for materials, so this is the only check of the grade on that
        // way; diamonds and coins have passed it once already.
        if (MayExpand())
            Pay(new HttpRequestHomelandExpand { buyType = (int)type }, type, "HomelandExpand", static () =>
            {
                UILobby.Current?.ShowTips(Localization.ExpandHomelandSuccess);
                LocalPlayerDatabase.RefreshAssetsInfo();
            });
    }

    protected override bool MayExpand()
    {
        IsCanExpandHomeland(out int targetLevel, out bool isFound);
        if (targetLevel != 0) UILobby.Current?.ShowTips(StringUtility.Format(Localization.TipsNeedHomelandLevel, targetLevel));
        return isFound && targetLevel == 0;
    }

    void IExample.ShowExample() => SetInfo(HomelandAreaSize.Middle, null);
}
