using GameMessages;

namespace Game;

/// <summary>Asks before a task is exchanged for a price. What that costs and does is the caller's to say.</summary>
public class ConfirmRefreshTask : ConfirmRefreshTaskFree, IExample
{
    public Text m_CostNum;

    public override void ShowConfirmInfo(Confirmation info)
    {
        base.ShowConfirmInfo(info);
        m_CostNum.Value = $"{info.Data}";
    }

    void IExample.ShowExample() => ShowConfirmInfo(new(ConfirmType.ConfirmRefreshTaskUI, 20, null, null, null));
}
