using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The programme's tasks, and beside them the keys for logging in.</summary>
public class NoviceImprovesTaskUI : DivinationTaskUI, IExample
{
    public Text m_Award1, m_Award2;
    public SceneObject m_LoginDays;
    public NoviceImprovesExtraAwardItem m_LoginDay;

    string IExample.Event => nameof(OpenModuleType.NoviceImprovesLogin);

    public override void OnEnterUI(int param)
    {
        base.OnEnterUI(param);
        Opening.Listen(ref OnNoviceReceiveKeyInfoChanged, RefreshTaskUI);
        Opening.Listen(ref OverDayChecker.OnOverDay, Fetch);
        Fetch();
    }

    public override void OnComeBackUI()
    {
        base.OnComeBackUI();
        Fetch();
    }

    public void RefreshTaskUI()
    {
        if (NoviceReceiveKeyInfo is not { } info) return;
        (m_Award1.Value, m_Award2.Value) = ($"x{info.award1}", $"x{info.award2}");
        m_LoginDays.Fill(m_LoginDay, info.loginTask, (row, day) => row.SetInfo(day, info.award1, info.award2));
    }

    /// <summary>The guide's first task leads back to the page.</summary>
    public void OnClickTask()
    {
        if (NoviceImprovesLoginUI.Advance(GuideType.NoviceImprovesStep3)) Owner.Get<UIPopup>()!.GoBack();
    }

    /// <summary>With the answer come the keys that were forgotten yesterday. Whoever has left meanwhile is told of them as well.</summary>
    void Fetch() => NoviceReceiveKeyData(() =>
    {
        if (NoviceReceiveKeyInfo is not { lastKeys: > 0 and var keys }) return;
        Presentation.OutsideMatch(() => CommonRewardPopupUI.Show(m_CommonRewardUI, [new() { itemID = Novice.KeyItemID, itemCount = keys }], RefreshEvent)
            ?.SetTips(Localization.NoviceKeysClaimedForYou));
    });
}

/// <summary>The keys of one login day.</summary>
public class NoviceImprovesExtraAwardItem : Component
{
    /// <summary>As the servers number it.</summary>
    public enum Login { Ahead, GetKeys, Claimed, Missed }

    public Text m_Day, m_Count;
    public string m_DayFormat = "";
    public SceneObject m_RedPoint;
    public UIState<Login> m_BtnState;

    int m_Index;

    public void SetInfo(NoviceExtraAward taskData, int award1, int award2)
    {
        m_Index = taskData.index;
        m_Day.Value = StringUtility.Format(m_DayFormat, m_Index + 1);
        m_Count.Value = $"x{(taskData.state == Novice.Claimed ? award2 : award1)}";
        m_RedPoint.SetActive(taskData.state == Novice.Claimable);
        m_BtnState.State = (Login)taskData.state;
    }

    public void OnClickGet() => this.WhileShown().Claim(Novice.Award.LoginKeys, m_Index, static () => NoviceReceiveKeyData());
}
