using GameMessages;

namespace Game;

/// <summary>The own length, where heads grow large; elsewhere nothing.</summary>
public class InGameCurrentLength : GameNetBehaviour
{
    /// <summary>What the template writes here is the format.</summary>
    public Text m_CurrentLength;

    string mCurrentLengthFormat = "{0}";

    public override void OnPlayerInfoSync(RpcPlayerInfoSync msg)
    {
        if (PlayerController.Inst?.Slither is { } own)
            m_CurrentLength.Value = GameRuntimeMP.IsLargeHeadMode ? StringUtility.Format(mCurrentLengthFormat, (int)own.Score) : "";
    }

    protected override void OnStart() => (mCurrentLengthFormat, m_CurrentLength.Value) = (m_CurrentLength.Value, "");
}
