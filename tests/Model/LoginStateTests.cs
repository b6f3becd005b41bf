/*
 * Fills static state of the player and of two screens with values, calls Clear, and checks that
 * each is back at its starting value, while TestingPhase, which belongs to the device, stays.
 */
using Game;
using GameMessages;

namespace Tests;

public class LoginStateTests : GameTest
{
    [Fact]
    public void Nothing_of_a_player_reaches_the_next_but_the_device_keeps_its_own()
    {
        LocalPlayerDatabase.MailParcel = new HttpResponseMailParcel();
        LocalPlayerDatabase.MarqueeRecords.Add(1);
        LocalPlayerDatabase.UnionMemberRoleIDList.Add(1);
        LocalPlayerDatabase.m_OfficialRoomTime.endDate = 5;
        (LocalPlayerDatabase.MedalActivityResidueMedal, LocalPlayerDatabase.CoinFly, LocalPlayerDatabase.TestingPhase) = (7, true, true);
        (MyPhotoUI.TargetSelectedIndex, RanksUI.RanksTopTabPageIndex) = (3, 1);

        LocalPlayerDatabase.Clear();

        Assert.Null(LocalPlayerDatabase.MailParcel);
        Assert.Empty(LocalPlayerDatabase.MarqueeRecords);
        Assert.Empty(LocalPlayerDatabase.UnionMemberRoleIDList);
        // Cleared doesn't mean zero everywhere: the medal count and the selected photo go back to
        // -1, whereas the end date and the page index go back to 0.
        Assert.Equal((-1, false, 0), (LocalPlayerDatabase.MedalActivityResidueMedal, LocalPlayerDatabase.CoinFly,
            LocalPlayerDatabase.m_OfficialRoomTime.endDate));
        Assert.Equal((-1, 0), (MyPhotoUI.TargetSelectedIndex, RanksUI.RanksTopTabPageIndex));
        Assert.True(LocalPlayerDatabase.TestingPhase);
    }
}
