/*
 * Shows how far the total of all players has come along a dotted track, and what each mark on it
 * awards. SetData does the whole refresh: it fills the award items from parallel arrays, turns the
 * common total into a dot through PointOf, then puts the marker on that dot and colours the track.
 */
using GameMessages;

namespace Game;

/// <summary>A goal of all players together: a marker flies along a track as they draw, and each mark that it passes has an award.</summary>
public class TheServerLuckyToyRestoreProgress : Component, IExample
{
    public enum Marker { Flying, Arriving, OnMark }

    const int c_PointsAMark = 5, c_LastPoint = 20;
    const float c_Hover = 30, c_BeforeTheFirst = -70;

    public Text m_MyExpendText, m_TheServerExpendText;
    public TheServerLuckyToyRestoreAwardItem[] m_AwardItems;
    public UIState<Marker> m_Plane;
    public Image[] m_Points;

    /// <summary>Of the points ahead, and of those that are reached.</summary>
    public Color m_Color1, m_Color2;

    /// <param name="conditions">Two for each award: what all have to reach, and what the player has to.</param>
    /// <param name="expend">What all have reached.</param>
    public static int PointOf(int[] conditions, uint expend)
    {
        int[] marks = [.. conditions.Where(static (_, i) => i % 2 == 0)];
        // The next mark is the first that the total doesn't exceed. With marks 100, 200 and 300, a
        // total of 250 gives next 2, passed 1 and 5 + 50 * 5 / 100, cut to 7; a total of exactly
        // 200 gives 0 + 5 = 5.
        int next = Array.FindIndex(marks, mark => mark >= expend), passed = Math.Max(0, next - 1);
        if (next < 0) return c_LastPoint;
        return c_PointsAMark * passed + (int)(Math.Max(expend - marks[passed], 0) * c_PointsAMark / Math.Max(marks[next] - marks[passed], 1));
    }

    public void SetData(uint myExpend, uint theServerExpend, uint[] awardStates, int[] conditions, int[] awards, int[] counts)
    {
        (m_MyExpendText.Value, m_TheServerExpendText.Value) = ($"{myExpend}", $"{theServerExpend}");
        foreach ((int k, TheServerLuckyToyRestoreAwardItem item) in m_AwardItems.Index())
        {
            // An item needs its award, its count and both conditions: item 2 needs conditions[4]
            // and [5]. Without them it is hidden and gets no data.
            item.Owner.SetActive(k < awards.Length && k < counts.Length && 2 * k + 1 < conditions.Length);
            if (item.Owner.ActiveSelf) item.SetData(k, conditions[2 * k], conditions[2 * k + 1], myExpend, awardStates.ElementAtOrDefault(k),
                awards[k], counts[k]);
        }
        int point = Math.Min(PointOf(conditions, theServerExpend), m_Points.Length - 1);
        // PointOf gives 0 both below the first mark and on it, so this tells the two apart.
        bool begins = theServerExpend < conditions.FirstOrDefault();
        // The arm for begins comes first, or point 0 would be OnMark. Otherwise 7 is Flying, 9
        // Arriving and 10 OnMark.
        m_Plane.State = (point % c_PointsAMark) switch { _ when begins => Marker.Flying, 0 => Marker.OnMark, c_PointsAMark - 1 => Marker.Arriving, _ => Marker.Flying };
        m_Plane.m_Widget.Owner.SetParent(m_Points[point].Owner, keepWorldPlacement: false);
        m_Plane.m_Widget.Owner.AnchoredPosition = begins ? new(c_BeforeTheFirst, 0) : new(0, point % c_PointsAMark == 0 ? c_Hover : 0);
        foreach ((int j, Image dot) in m_Points.Index()) dot.Color = begins || j > point ? m_Color1 : m_Color2;
    }

    string IExample.Event => nameof(OpenModuleType.SkinActivityUp);

    void IExample.ShowExample() => LocalPlayerDatabase.RefreshSkinActivity(() =>
    {
        UpFrameInfo info = LocalPlayerDatabase.SkinActivity!.upFrameInfo;
        SkinActivityInfo row = LocalResources.SkinActivityTable.Get((int)info.TheServerLuckyToyRestoreActivityId);
        SetData(info.MyExpendLuckyToy, info.TheServerExpendLuckyToy, info.TheServerLuckyToyRestoreAwardStates, row.Conditions, row.Awards, row.Counts);
    });
}
