using Game;
using GameMessages;

namespace Backend;

sealed partial class Account
{
    public int renames;

    /// <summary>Brought a name from a game hall that somebody here bears already, and has not chosen another yet.</summary>
    public bool isNameTaken;

    /// <summary>Pays for a membership of the game hall's platform.</summary>
    public bool isHallMember;
    public bool ComesFromHall => platform is GameMessages.PlatformID.VARiza or GameMessages.PlatformID.QQZone;

    /// <summary>The module states when the client last heard of them.</summary>
    public string toldStates = "";

    /// <summary>
    /// The player has seen some news: they count from 0 again, or from now. As many may come before the next heartbeat, which is to tell of them all
    /// the same.
    /// </summary>
    public void See(ref int news, int seen = 0)
    {
        if (news != seen) toldStates = "";
        news = seen;
    }

    public int Param(PublicParamType param) => info.publicInfo.reservedParams[(int)param];
    public void SetParam(PublicParamType param, int value) => info.publicInfo.reservedParams[(int)param] = value;

    /// <summary>Brings up to date what follows from the rest.</summary>
    public void Refresh(World world)
    {
        EnterSeason();
        EndLoans();
        EndTalentTrial();
        EarnTitles();
        EarnHeads();
        info.monthSaleBuyed = HasBoughtCardOnSale;
        info.charmValue = DressValue.Of(info);
        // Looks that run out lower the value, and the player is told so; a level that was reached stays.
        SetParam(PublicParamType.DressLevel, Math.Max(Param(PublicParamType.DressLevel), DressValue.LevelOf(info.charmValue)));
        int rank = world.People.DressRank(roleID, info.charmValue);
        SetParam(PublicParamType.DressRank, rank);
        info.charmLocalRank = world.LocalDressRank(info);
    }
}
