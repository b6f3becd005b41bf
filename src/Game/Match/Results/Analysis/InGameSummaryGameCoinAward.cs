namespace Game;

/// <summary>The coins of a mode that has its own. The servers pack three bytes into one number: the amount, the progress and its target.</summary>
public class InGameSummaryGameCoinAward : Component, IExample
{
    public enum BitType { Low, Mid, Hight }

    public int m_DropItemID;
    public DropItemUI m_DropItemUI;
    public Text m_ProgressTxt;

    /// <summary>The target is reached.</summary>
    public SceneObject m_Tip;

    IEnumerable<ExampleState> IExample.States => [new("reached", () => Show(0x030305))];

    public static int GetResultCoin(BitType type, int inputInt) => Enum.IsDefined(type) ? inputInt >> 8 * (int)type & 0xFF : 0;

    public void Init()
    {
        if (MatchOutcome.Rewards is { } rewards) Show(rewards.rewardCoins);
    }

    protected override void OnStart() => Init();

    void IExample.ShowExample() => Show(0x030205);

    void Show(int packed)
    {
        (int progress, int target) = (GetResultCoin(BitType.Mid, packed), GetResultCoin(BitType.Hight, packed));
        m_DropItemUI.SetInfo(m_DropItemID, GetResultCoin(BitType.Low, packed));
        m_ProgressTxt.Value = $"{progress}/{target}";
        m_Tip.SetActive(progress >= target);
    }
}
