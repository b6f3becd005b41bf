using GameMessages;

namespace Game;

/// <summary>The gift within the tutorial: it is claimed, put on and presented, and then the graph goes on.</summary>
public class GuideRewardUI : FirstGiftUI
{
    public string m_FsmDieEventName = "REWARD GUIDE";

    bool isClick;

    public void OnClick()
    {
        if (isClick || GameHttpManager.Inst is not { } servers) return;
        isClick = true;
        Owner.SetActive(false);
        bool arrived = false;
        servers.Send(new HttpRequestReceiveNewPlayerReward { rewardTypeId = type }, null, () =>
        {
            LocalPlayerDatabase.ChangeSkin(SkinID);
            LocalPlayerDatabase.RefreshAssetsInfo(() => arrived = true);
        });
        // Whichever request fails, and however, the tutorial goes on.
        servers.WhenIdle(() =>
        {
            if (arrived) GainNewRoleUI.ShowGainNewRole(m_GainNewRoleUI, SkinID, Done, 0, 0);
            else Done();
        });
    }

    protected override void OnStart() => type = Skin;

    void Done() => InGameScene.Inst?.Owner.Get<StateGraph>()?.Send(m_FsmDieEventName);
}
