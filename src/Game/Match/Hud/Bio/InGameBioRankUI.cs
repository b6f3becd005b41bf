using GameMessages;

namespace Game;

/// <summary>The board of biohazard: how many each side has.</summary>
public class InGameBioRankUI : InGameTeamBRRankUI
{
    public Text m_EnemyNum, m_NormalNum;

    public override void OnRpcBioSnakeNum(RpcBioSnakeNum msg) => SetNum(msg.enemyNum, msg.snakeNum);

    public void SetNum(int enemyNum, int normalNum) => (m_EnemyNum.Value, m_NormalNum.Value) = (NumberText.Of(enemyNum), NumberText.Of(normalNum));

    /// <summary>No place brings a star here.</summary>
    protected override void ShowLevelUpRequest() => SetLevelUpRequest(null);
}
