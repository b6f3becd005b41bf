/*
 * Checks a player's name and identity number and records the outcome on the account. Verify and
 * Register both turn the input into a birth date through Birthday, which yields null when a check
 * fails, and hand it to the account. Known and Verify report the tries left from one daily
 * counter, which Verify alone raises. The award depends on isRealName, and whether it was taken is
 * counted in Run.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>
/// Who a player really is. Names and numbers are checked and then forgotten: only the month of birth is kept.
/// </summary>
sealed class Identity : Service
{
    const int c_Verified = 0, c_NotVerified = 1, c_Wrong = 2, c_TriesADay = 3, c_AwardWaits = 1, c_AwardDiamonds = 30;
    const string c_Tries = "identity", c_Award = "award";

    /// <summary>
    /// Somebody unverified gets c_Wrong once a try has been counted today, and c_NotVerified before
    /// that.
    /// </summary>
    public HttpResponseRealNameInfo Known(HttpRequestRealNameInfo request) => new()
    {
        state = Me.info.isRealName ? c_Verified : Me.Today(c_Tries) > 0 ? c_Wrong : c_NotVerified, times = TriesLeft,
    };

    public HttpResponseRealNameInfo Verify(HttpRequestRigorousRealName request)
    {
        if (TriesLeft <= 0) throw new Refusal(Problem.NoMoreToday);
        // Counted before the check, so a correct entry costs a try as well: the first call of a
        // day answers with 2 left.
        Me.CountToday(c_Tries);
        // Whoever is verified keeps the recorded birthday, whatever is sent now.
        if (!Me.info.isRealName && Birthday(request.playerName, request.playerID) is { } born) Me.RegisterBirthday(born);
        return new() { state = Me.info.isRealName ? c_Verified : c_Wrong, times = TriesLeft };
    }

    public HttpResponseRealNameRegister Register(HttpRequestRealNameRegister request)
    {
        // Or a minor could register again as somebody older.
        if (Me.info.isRealName) return new() { nameRegisterTime = Me.PlaysUntil };
        // A positive age is enough, and name and number are then not looked at. Without one, a
        // null birthday refuses before anything is registered.
        if (request.playerAge > 0) Me.RegisterAge(request.playerAge);
        else Me.RegisterBirthday(Birthday(request.playerRealName, request.playerRealID)
            ?? throw new Refusal(Localization.NameRegisterError));
        return new() { nameRegisterTime = Me.PlaysUntil };
    }

    public HttpRequestRealNameAward Award(HttpRequestRealNameInit request) =>
        new() { receiveSt = Me.info.isRealName && Run.Count(c_Award) == 0 ? c_AwardWaits : 0, awards = [Luck.Item(Account.Diamonds, c_AwardDiamonds)] };

    public void ReceiveAward(HttpRequestReceiveRealNameAward request)
    {
        if (!Me.info.isRealName) throw new Refusal(Problem.NotYetClaimable);
        // Comes before the grant, so a refusal here would leave the diamonds ungiven.
        Run.Once(c_Award);
        Me.Grant(Account.Diamonds, c_AwardDiamonds);
    }

    public override void AddSampleData()
    {
        Me.RegisterAge(30);
        // Counts the award as taken, so Award doesn't offer it to a sample account.
        Run.Add(c_Award);
    }

    EventRun Run => Me.Always(nameof(Identity));
    int TriesLeft => c_TriesADay - Me.Today(c_Tries);

    /// <summary>Null where name or number can't be right.</summary>
    static DateTime? Birthday(string? name, string? number) => name?.Trim().Length >= 2 && number != null && IdentityNumber.IsValid(number)
        && IdentityNumber.Birthday(number) is { } born && born < UtcTimeStamp.GetDate(UtcTimeStamp.LocalNow()) ? born : null;
}
