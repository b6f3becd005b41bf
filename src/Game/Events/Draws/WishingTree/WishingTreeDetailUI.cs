/*
 * Shows a growing tree's remaining helps, its yield and its countdown in a panel that
 * WishingTreeItem opens on a click. The tree is read anew each second for the time, while helps
 * and yield are read only on opening.
 */
namespace Game;

/// <summary>How far a growing tree is. Any press or scroll puts it away.</summary>
public class WishingTreeDetailUI : Component
{
    public Text helpText, outputText, countDownText;
    public Image helpProcess, harvastProcess;

    public void Show(WishingTreeItem tree)
    {
        // Its neighbours must not cover it.
        SiblingOrder.SetAsLastSibling(tree.Owner);
        Owner.SetActive(true);
        helpText.Value = StringUtility.Format(Localization.WishingTreeCanHelpTimes, tree.CanHelpTimes);
        outputText.Value = StringUtility.Format(Localization.WishingTreeOutput, tree.Output);
        // A yield of 15 out of 30 fills half of the bar.
        helpProcess.FillAmount = (float)tree.Output / WishingTreeItem.MostOutput;
        this.RenewScope().Every(1, 1, ShowTime);
        // Fills in the time at once, before the timer's first turn.
        ShowTime();

        void ShowTime()
        {
            countDownText.Value = Localization.WishingTreeCountDown + UITimeText.GetFormatTime(tree.CountDownTime, "");
            // With 7200 of 28800 left, the bar stands at 1 - 0.25 = 0.75.
            harvastProcess.FillAmount = 1 - (float)tree.CountDownTime / WishingTreeItem.HarvestTime;
        }
    }

    public void HideDetails() => Owner.SetActive(false);

    protected override void OnFrame()
    {
        if (Input.Pressed(MouseButton.Left) || Input.Wheel != 0 || Input.Touches.Count > 0) HideDetails();
    }
}
