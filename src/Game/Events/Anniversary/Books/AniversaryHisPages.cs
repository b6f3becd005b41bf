/*
 * Holds the inner pages of the picture book, from the player's arrival to the people they met.
 * Aniversary4HistoryUI calls SetData on them when its reply arrives, and they write their texts at
 * once, before the reader gets there. Wording comes from the shared Config, which may be missing
 * or incomplete, so the pages fall back on empty text, on the bare figure or on what they already
 * show.
 */
using GameMessages;

namespace Game;

/// <summary>Where and when the player came.</summary>
public class AniversaryHisPage2UI : AniversaryHisPageUI
{
    public enum Season { Spring, Summer, Autumn, Winter }

    public Text m_Title, m_ContentTxt;

    public UIState<Season> m_ImgSt;

    public override void SetData(AniversaryHis4Data data)
    {
        if (Config is not { } config)
        {
            Debugger.LogError("AniversaryConfigs nil.");
            return;
        }
        DateTime came = UtcTimeStamp.GetDate(data.createTime);
        // Counts the seasons from March: month 3 gives 0, spring; month 12 gives 3, winter; and
        // month 1 gives 10 / 3, also 3.
        int season = (came.Month + 9) % 12 / 3;
        m_ContentTxt.Value = config.SeasonStr.At(season) ?? "";
        m_ImgSt.State = (Season)season;
        // The area from the player's profile stands in the title until the lookup of the city
        // answers and writes it anew.
        ShowPlace(LocalPlayerDatabase.PlayerInfo?.publicInfo.area);
        RemoteIPRegionManager.Inst?.Acquire(data.city, place => ShowPlace(place.region));

        void ShowPlace(string? place)
        {
            // The lookup may answer after the page is gone.
            if (this.Alive())
                m_Title.Value = StringUtility.Format(config.P2H1Format ?? "", (place ?? "").Replace(RegionAnswers.HomeCountry, ""), came.Year,
                    config.SeasonLabel.At(came.Month - 1) ?? "");
        }
    }
}

/// <summary>How long the player has played.</summary>
public class AniversaryHisPage3UI : AniversaryHisPageUI
{
    const int c_Hour = UtcTimeStamp.HOURSECOND;

    public Text m_H1Txt, m_ContentTxt;

    string? h1Format;

    /// <summary>Which of the descriptions fit so many seconds.</summary>
    public static int Bucket(int seconds) => ((int[])[1, 4, 9, 24, 49, 96, 201]).Count(hours => seconds >= hours * c_Hour);

    /// <param name="choose">Picks one of so many descriptions.</param>
    public static string Describe(AniversaryConfigData? config, int seconds, string matches, Func<int, int> choose)
    {
        // Below one hour the span is in minutes, otherwise in whole hours: 2700 seconds give
        // bucket 0 and 45, 18000 seconds give bucket 2 and 5.
        int bucket = Bucket(seconds), span = seconds / (bucket == 0 ? UtcTimeStamp.MINUTESECOND : c_Hour);
        // Returns before choose is called, so choose never gets a length of 0.
        if (seconds < 0 || config?.TimeDesc.At(bucket)?.descs is not { Length: > 0 } descs) return "";
        int chosen = choose(descs.Length);
        // Only the top bucket, from 201 hours on, has comparisons, and they go by position, so its
        // descriptions must keep their order. For 500 hours the third gives 500 * 8 / 1000 = 4,
        // written "4", and the second 1.39, written with one decimal.
        double compared = bucket < 7 ? 0 : chosen switch { 0 => span * 7 / 342.0, 1 => span * 5 / 1800.0, 2 => span * 8 / 1000.0, _ => 0 };
        return StringUtility.Format(descs[chosen], span, matches, StringUtility.Format(double.IsInteger(compared) ? "{0}" : "{0:N1}", compared));
    }

    public override void SetData(AniversaryHis4Data data)
    {
        // Remembered the first time, because the title may itself be the format, and it is
        // overwritten just below.
        h1Format ??= Config?.P3H1Format ?? m_H1Txt.Value;
        // Less than an hour is shown as a fraction, so 1800 seconds give 0.50; from one hour on
        // the rest is dropped, so 412000 seconds give 114.
        string hours = data.time < c_Hour ? StringUtility.Format("{0:F2}", (double)data.time / c_Hour) : $"{data.time / c_Hour}";
        m_H1Txt.Value = StringUtility.Format(h1Format, hours, Amount(data.gameNum));
        m_ContentTxt.Value = Describe(Config, data.time, Amount(data.gameNum), Chance.Source.Next);
    }
}

/// <summary>The matches of each mode; a mark stands over the player's favourite.</summary>
public class AniversaryHisPage4UI : AniversaryHisPageUI
{
    public Text m_Txt1, m_Txt2, m_Txt3, m_Txt4, m_Desc;
    public SceneObject m_Mark;

    public override void SetData(AniversaryHis4Data data)
    {
        int favourite = Math.Clamp(data.resultType, 0, 3);
        // Only X changes; the mark keeps the height it has in the layout.
        m_Mark.AnchoredPosition = m_Mark.AnchoredPosition with { X = favourite switch { 0 => -700, 1 => -300, 2 => 300, _ => 700 } };
        (m_Txt1.Value, m_Txt2.Value) = ($"{data.singleGameNum}次", $"{data.teamGameNum}次");
        (m_Txt3.Value, m_Txt4.Value) = ($"{data.singleBattleGameNum}次", $"{data.teamBattleGameNum}次");
        if (Config != null) m_Desc.Value = Config.BattleDesc.At(favourite) ?? "";
    }
}

/// <summary>The player's best figures, and the name that they have earned.</summary>
public class AniversaryHisPage5UI : AniversaryHisPageUI
{
    public UIStateImage m_ImgSt;
    public Text m_LabelTxt, m_DescTxt;

    /// <summary>Each pair stands on a card of its own.</summary>
    public Text[] m_KeyTxts, m_ValueTxts;

    /// <summary>Keeps two decimals at most.</summary>
    public static string Cut(string value) => value.IndexOf('.') is >= 0 and var point ? value[..Math.Min(value.Length, point + 3)] : value;

    public override void SetData(AniversaryHis4Data data)
    {
        foreach ((int i, Text value) in m_ValueTxts.Index())
        {
            // There may be fewer labels than cards, or none at all; -1 then stands for no label.
            int label = i < data.resultLabels?.Length ? data.resultLabels[i] : -1;
            value.Owner.Parent!.SetActive(i < data.results?.Length);
            m_KeyTxts[i].Value = Config?.AchiveLabel.At(label) ?? "";
            // Cut drops digits without rounding: "3.14159" becomes "3.14", while "2.5" stays as it
            // is.
            value.Value = Cut(data.results.At(i) ?? "") + Config?.AchiveLabelUnits.At(label);
        }
        if (Config?.AchiveDesc.At(data.titleID) is { } title) (m_LabelTxt.Value, m_DescTxt.Value) = (title.label ?? "", title.desc ?? "");
        m_ImgSt.State = Math.Clamp(data.resultType, 0, m_ImgSt.m_Sprites.Count - 1);
    }
}

/// <summary>How many others the player has met and kept.</summary>
public class AniversaryHisPage6UI : AniversaryHisPageUI
{
    public Text m_MeetText, m_VisitText, m_FansText, m_FriendText;

    public override void SetData(AniversaryHis4Data data)
    {
        // Passes no words for none, so a count of 0 is shown as a figure here.
        Write(m_MeetText, data.meets, null);
        Write(m_VisitText, data.visits, Config?.SocialDefaultVisit);
        Write(m_FansText, data.fans, Config?.SocialDefaultFans);
        Write(m_FriendText, data.friends, Config?.SocialDefaultFriend);
    }

    void Write(Text line, int count, string? forNone)
    {
        line.FillIn(Amount(count));
        // Replaces the whole line, not just the figure, when the count is below 1 and the config
        // has words for that.
        if (count < 1 && forNone != null) line.Value = forNone;
    }
}
