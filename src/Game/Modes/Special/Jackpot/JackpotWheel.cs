/*
 * Turns the last known wheel info into the status and texts of one wheel, so that callers needn't
 * pick among the fields of three. Of builds a new value at each call; one that is held on to
 * doesn't follow later info.
 */
using static Game.Localization;

namespace Game;

/// <summary>One of the jackpot's wheels as the servers last told of it, with its words.</summary>
readonly record struct JackpotWheel(int Status, int Missing, int Needed, string ConditionFormat, string ClosedFormat, string RuleFormat)
{
    public const int Closed = 0, Drawable = 1, DrawnOut = 2;

    public string Condition => StringUtility.Format(ConditionFormat, Missing);
    /// <summary>
    /// With 10 rounds needed and 3 missing, the format gets 10, 7 and 10.
    /// </summary>
    public string ClosedTip => StringUtility.Format(ClosedFormat, Needed, Needed - Missing, Needed);
    public string Rule => StringUtility.Format(RuleFormat, Needed);

    public static JackpotWheel Of(TurnTable.TableType type)
    {
        // Before there is info an empty one stands in, so callers get a wheel in any case.
        GameMessages.HttpResponseJackpotWheelInfo info = LocalPlayerDatabase.JackpotWheelInfo ?? new();
        // Any type but Normal and Luxury gets the supremacy wheel.
        return type switch
        {
            TurnTable.TableType.Normal => new(info.normalStatus, info.normalRemainRound, info.normalNeedRound,
                JackpotWheelNormalOpenCondition, JackpotWheelNormalInactive, JackpotWheelNormalRule),
            TurnTable.TableType.Luxury => new(info.luxuryStatus, info.luxuryRemainRound, info.luxuryNeedRound,
                JackpotWheelLuxuryOpenCondition, JackpotWheelLuxuryInactive, JackpotWheelLuxuryRule),
            _ => new(info.supremacyStatus, info.supremacyRemainRound, info.supremacyNeedRound,
                JackpotWheelSupremacyOpenCondition, JackpotWheelSupremacyInactive, JackpotWheelSupremacyRule),
        };
    }
}
