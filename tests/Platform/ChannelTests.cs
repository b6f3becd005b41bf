using Backend;
using Engine;
using Game;

namespace Tests;

/// <summary>The game of each shop, from its first scene to its end.</summary>
public class ChannelTests : PlayingTest
{
    public static TheoryData<string> Channels => [.. SimulatedShop.All.Select(static shop => shop.Name)];

    [Theory]
    [MemberData(nameof(Channels))]
    public void A_player_logs_in_pays_and_quits_through_the_shop(string channel)
    {
        Restart(new Scenario { Channel = channel });
        StartGame();
        Wait(2);
        Assert.Equal(SimulatedShop.Find(channel)!.Channel, AndroidSDKAdapter.ChannelName);
        Assert.True(AndroidSDKAdapter.Logined || !AndroidSDKAdapter.PlatformLogin);

        // One hall has a payment dialog of its own, the other only the payment page.
        GameSettings.Inst.QQPayInnerEnable = true;
        int delivered = 0;
        PaymentUtility.Buy(LocalResources.GoodsTable.First(static goods => goods.IconName == "diamonds-1").Id, _ => delivered++);
        Pay();
        Assert.Equal(1, delivered);

        // These two leave the back key to their kits.
        bool quits = channel is not (AndroidSDKAdapter.BaiduChannel or AndroidSDKAdapter.DuokuChannel);
        Lobby.GoHome(true);
        Wait(.5);
        if (channel == AndroidSDKAdapter.OfficialChannel) AndroidSDKAdapter.Instance!.Quit();
        else
        {
            PressBack();
            Assert.False(Application.Quitting);
            PressBack();
        }
        if (!Application.Quitting) Step(3);
        if (Lobby.HasMessageBox)
        {
            Lobby.CurrentPopup()!.Owner.Get<UIMessageBox>()!.OnConfirm();
            Step(3);
        }
        Assert.Equal(quits, Application.Quitting);
        Assert.Equal(quits, SimulatedPhone.TurnOn()!.Alarms.Exists(static alarm => alarm.id == 128));
    }

    void PressBack()
    {
        Device.Input.Keys.Add(Key.Escape);
        Step();
        Device.Input.Keys.Clear();
        Step();
    }
}
