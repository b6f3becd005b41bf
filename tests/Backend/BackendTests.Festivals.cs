using Backend;
using Game;
using GameMessages;

namespace Tests;

public partial class BackendTests
{
    [Fact]
    public void A_festival_that_is_over_says_so()
    {
        Restart(new Scenario { Week = 5 });
        object[] requests =
        [
            new HttpRequestCampChoose(), new HttpRequestCampChargeEnergy { count = 1 }, new HttpRequestCampBuyEnergy { count = 1 }, new HttpRequestGetCampAwards { type = 1 },
            new HttpRequestSpringExchangeWords { id = 1 }, new HttpRequestSpringDailyRewards(), new HttpRequestWheelClick(),
            new HttpRequestReceiveDoubleSevenDay { type = 1 }, new HttpRequestGroupBuyAct { id = 1 }, new HttpRequestGroupBuyAct { id = 1, type = 1 },
            new HttpRequestNationalDayJigsawDraw(), new HttpRequestNationalDayJigsawReceive(), new HttpRequestNationalDayReceiveGift(), new HttpRequestReceiveGirlsDayGift(),
            new HttpRequestNationalDayAnswer(), new HttpRequestNationalDayQNAAward(), new HttpRequestNationalMicroPayFree(),
            new HttpRequestDogDoTribute(), new HttpRequestDogReceiveAward { index = 1 }, new HttpRequestReceiveReturnAwards(),
        ];
        Assert.All(requests, request => Assert.Equal((int)Problem.EventClosed, Json.Read<HttpResponseBase>(AskText(request))!.errorCode));
    }

    [Fact]
    public void A_word_that_is_eaten_in_a_match_is_kept()
    {
        Restart(new Scenario { Event = "SpringActivity" });
        List<int> skins = [];
        DryRun run = new(MatchServer.Mode(GamePlayMode.SINGLE), grade: 20, seed: 1, record =>
        {
            if (record is RpcBeanFromSlitherSpawned laid) skins.AddRange(laid.beans.Select(static beans => beans.skinID));
        });
        run.Play(.5f);
        WordBeans words = run.Match.Part<WordBeans>()!;
        words.Lay(3, run.Player.Snake!.Position() + run.Player.Snake.Direction());
        run.Play(1.5f);
        int held = Me.Amount(Words.FirstWord + 2);

        m_Server.World.Change(() =>
        {
            words.Pay(Me, run.Player);
            return true;
        });

        Assert.Contains(-3, skins);
        Assert.Equal(held + 1, Me.Amount(Words.FirstWord + 2));
    }

    Account Me => m_Server.World.Account(LocalDataCenter.MyRoleID)!;
}
