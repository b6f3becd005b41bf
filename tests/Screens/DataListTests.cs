/*
 * Checks how lists, pages, tabs and popups draw rows of data. Row builds a template whose
 * UIDataBinder names NumberRow as its class, Numbers makes the data, and Shown reads back the
 * numbers on the visible rows. NumberRow also logs its calls, so a test can tell how often a row
 * was drawn. Lists ask for missing rows through OnRequestData with a first and last index, both
 * inclusive, and are answered by AddItems. Nothing is drawn at the moment data is set on a binder,
 * so most checks follow a Step.
 */
using Engine;
using Game;
using LightUI;

namespace Tests;

/// <summary>A row that writes its number, and can't draw one below 0.</summary>
public class NumberRow
{
    /// <summary>
    /// Host and label are filled in from outside, by the binder; the label corresponds to the child
    /// named Label that Row makes.
    /// </summary>
    public UIDataBinder m_Host = null!;
    public Text m_Label = null!;
    public readonly List<string> Calls = [];

    public void Bind(CommonDataCollection args)
    {
        int number = (int)args["number"];
        // Thrown before the label or the log is touched, so a refused number leaves no "bind"
        // entry behind.
        ArgumentOutOfRangeException.ThrowIfNegative(number);
        m_Label.Value = $"{number}";
        Calls.Add($"bind {number}");
        // The button is optional. Where there is one, a click calls OnClick by its name with the
        // number of this draw.
        if (m_Host.Owner.Get<Button>() is { } button) m_Host.EventProxy(button, nameof(OnClick), number);
    }

    public void OnClick(int number) => Calls.Add($"click {number}");

    public void Start() => Calls.Add("start");
}

public class DataListTests : CanvasTest
{
    readonly List<(int Start, int End)> m_Asked = [];

    /// <summary>
    /// Binders look up their class by name, so the assembly that holds NumberRow has to be
    /// registered before a row is drawn.
    /// </summary>
    public DataListTests() => Types.Register(typeof(NumberRow).Assembly);

    [Fact]
    public void A_collection_makes_what_is_read_and_shares_only_by_name()
    {
        CommonDataCollection data = new(), other = new();
        data[3]["id"] = 7u;
        // Reading index 3 of an empty collection makes the entries up to it, hence a size of 4.
        // The value keeps its type: a uint can't be read as an int.
        Assert.Equal((4, 7u), (data.ArraySize, (uint)data[3]["id"]));
        Assert.Throws<InvalidCastException>(() => (int)data[3]["id"]);
        Assert.Throws<ArgumentOutOfRangeException>(() => data[CommonDataCollection.MaxCount + 1]);
        (other["shared"], other[0]) = (data[3], data[3]);
        // Under a name the very same node is stored, while under an index the collection has a
        // node of its own. Merge, in turn, takes over the nodes of the other array as they are,
        // and clearing that array leaves the named entry alone.
        Assert.Same(data[3], other["shared"]);
        Assert.NotSame(data[3], other[0]);
        data.Array.Merge(other.Array, 0);
        Assert.Same(other[0], data[0]);
        other.Array.Clear();
        Assert.NotNull(other["shared"].val);
    }

    [Fact]
    public void A_binder_draws_once_a_frame_and_again_on_its_events()
    {
        UIDataBinder binder = Row();
        binder.Owner.Add<Button>();
        binder.m_UpdateEvents.Add(UIDataEvents.Inst.GetEventID("ClothStoreTypeChange"));
        binder.Owner.SetParent(Screen);
        binder.Args = Number(1);
        // The second value comes before the first was drawn, so "bind 1" must not appear, and
        // three frames still make one draw.
        binder.Args = Number(2);
        Step(3);
        binder.Owner.SetActive(false);
        // The event is raised while the row is inactive; it must lead to exactly one further draw
        // by the time the row is back.
        UIDataEvents.Inst.InvokeEvent("ClothStoreTypeChange");
        Step();
        binder.Owner.SetActive(true);
        Step();
        binder.Owner.Get<Button>()!.Click();
        Assert.Equal(["bind 2", "start", "bind 2", "click 2"], ((NumberRow)binder.Binder!).Calls);
    }

    [Fact]
    public void A_binder_without_its_class_says_so_once()
    {
        UIDataBinder binder = Row().Copy(Screen);
        binder.m_BindingScript = new DynamicTextAsset("Nobody.cs");
        for (int i = 0; i < 2; i++)
        {
            binder.Args = Number(i);
            Step(2);
        }
        // Two sets of data fail for the same reason, but Single demands one message. It names the
        // class without the ending of the asset.
        Assert.StartsWith("Can't find binding class \"Nobody\"", Assert.Single(Errors));
        Errors.Clear();
    }

    [Theory]
    [InlineData("DataList", 0, 0, 5, 0, 9400)]
    [InlineData("DataList", 250, 1, 8, 100, 9100)]
    [InlineData("DataList", 9480, 94, 99, 9400, 0)]
    [InlineData("DataGrid", 250, 3, 26, 100, 2500)]
    public void Only_the_rows_in_view_exist(string kind, float scrolled, int first, int last, float top, float bottom)
    {
        UIDataScrollView list = List(kind);
        list.SetItems(Numbers(0, 100));
        list.m_ScrollRect.ContentPos = scrolled;
        Step();
        Padding padding = list.m_ScrollRect.Content!.Get<LayoutGroup>()!.Padding;
        Assert.Equal((first, last, top, bottom), (list.FirstIndexInView, list.LastIndexInView, padding.Top, padding.Bottom));
        Assert.Equal(Enumerable.Range(first, last - first + 1), Shown(list));
    }

    [Fact]
    public void Rows_may_differ_in_size_run_from_the_bottom_and_go_without_a_jump()
    {
        UIDataScrollView list = List();
        // Pivot and anchors at the bottom edge turn the list round: row 0 lies lowest, and Shown
        // gives the higher numbers first.
        list.m_ScrollRect.Content!.Pivot = list.m_ScrollRect.Content.Pivot with { Y = 0 };
        list.m_ScrollRect.Content.AnchorMin = new(0, 0);
        list.m_ScrollRect.Content.AnchorMax = new(1, 0);
        list.SetItems(Numbers(0, 30), Enumerable.Range(0, 30).Select(static i => i < 2 ? 250f : 100));
        // The two rows of 250 fill the first 500, so row 7 begins at 1000 and row 12 at 1500,
        // still within the 520 of the view; row 6 ends right at its edge.
        list.m_ScrollRect.Scrolled = 1000;
        Step();
        Assert.Equal([12, 11, 10, 9, 8, 7, 6], Shown(list));
        // The removed rows were 500 long and lay before the view. The scroll value must drop from
        // 1000 to 500 for the same numbers to stay in sight.
        list.RemoveItems(0, 2, stayContentPos: true);
        Step();
        Assert.Equal(500, list.m_ScrollRect.Scrolled);
        Assert.Equal([12, 11, 10, 9, 8, 7, 6], Shown(list));
    }

    [Fact]
    public void Pages_are_asked_for_one_at_a_time_until_a_short_one()
    {
        UIDataScrollView list = List();
        list.OnRequestData = (start, end) => m_Asked.Add((start, end));
        // Five frames without an answer must not repeat the request for the first page.
        Step(5);
        list.AddItems(Numbers(0, 20));
        Step(5);
        Assert.Equal([(0, 19)], m_Asked);
        // Twenty rows are 2000 long, so 1480 is the very end of the content, where the next page
        // is needed. It is answered with 3 rows instead of 20, which tells the list that there are
        // no more.
        list.m_ScrollRect.ContentPos = 1480;
        Step(5);
        list.AddItems(Numbers(20, 3));
        list.m_ScrollRect.ScrollToEnd();
        Step(30);
        Assert.Equal([(0, 19), (20, 39)], m_Asked);
        Assert.Equal(22, Shown(list)[^1]);
    }

    [Fact]
    public void A_short_list_that_is_renewed_takes_in_what_is_new()
    {
        UIDataScrollView list = List();
        int there = 3;
        // Answers at once, within the request: the first page asks up to 19, so Math.Min gives the
        // 3 rows there are, and 4 after the renewal.
        list.OnRequestData = (_, end) => list.AddItems(Numbers(0, Math.Min(end + 1, there)));
        Step(5);
        there = 4;
        list.Renew();
        Step(5);
        Assert.Equal([0, 1, 2, 3], Shown(list));
    }

    [Fact]
    public void A_list_whose_servers_answer_a_page_at_a_time_is_renewed_where_it_is_read()
    {
        UIDataScrollView list = List();
        int newest = 10;
        list.KeyOf = static row => row.Get<int>("number");
        // Stands for servers whose rows run from `newest` to 69. With 10 that is 60 rows in three
        // pages, and a request from 60 on gets none.
        list.OnRequestData = (start, _) => list.AddItems(Numbers(newest + start, Math.Min(20, 70 - newest - start)));
        for (int page = 0; page < 3; page++)
        {
            list.m_ScrollRect.ScrollToEnd();
            Step(30);
        }
        int[] read = [.. Shown(list)];
        // One new row at the front shifts the others by one index: number 50 goes from index 40 to
        // 41. Thanks to KeyOf the renewed list can find the row being read by its number and keep
        // it in place.
        newest--;
        list.Renew();
        Step(5);
        Assert.Equal(read, Shown(list));
    }

    [Fact]
    public void A_page_that_comes_late_or_twice_is_dropped_and_a_failed_one_asked_for_again()
    {
        UIDataScrollView list = List();
        List<Delegates.ObjectCallback<int>> answers = [];
        // Each request leaves a guarded callback in `answers`, so the test can answer late, twice
        // or not at all. Its argument is the first number of the page.
        list.OnRequestData = (_, _) => answers.Add(list.Loading.Guard<int>(first => list.AddItems(Numbers(first, 3))));
        Step();
        list.ClearItems();
        Step();
        // This answers the request made before ClearItems, so its rows must be dropped. The second
        // request is then reported as failed, and two seconds alone must not bring a third.
        answers[0](100);
        list.RequestFailed();
        Pass(2);
        Assert.Equal((0, 2), (list.ItemCount, answers.Count));
        // Pulling the content past its beginning asks again. Of the two equal answers to that
        // request the second must add nothing.
        list.m_ScrollRect.ContentPos = -30;
        Pass(1);
        answers[2](0);
        answers[2](0);
        Assert.Equal([0, 1, 2], Shown(list));
    }

    [Fact]
    public void A_list_that_could_not_be_had_offers_to_ask_again()
    {
        UIDataScrollView list = List();
        list.OnRequestData = (start, end) => m_Asked.Add((start, end));
        Step();
        list.RequestFailed();
        Step();
        Button again = list.m_Retry!.Get<Button>()!;
        Assert.True(again.Owner.Active);
        again.Click();
        Step();
        Assert.False(again.Owner.Active);
        // The retry asks for the same range as the request that failed.
        Assert.Equal([(0, 19), (0, 19)], m_Asked);
    }

    [Fact]
    public void A_broken_row_is_blank_and_the_others_are_drawn()
    {
        UIDataScrollView list = List();
        list.SetItems(Numbers(0, 3));
        // The -1 makes NumberRow.Bind throw. That row is blanked and skipped by Shown, its
        // neighbours are drawn, and the next good data must make it visible again.
        list.SetItems(CommonDataCollection.Rows("number", [5, -1, 7]));
        Assert.Equal([5, 7], Shown(list));
        list.SetItems(Numbers(0, 3));
        Assert.Equal([0, 1, 2], Shown(list));

        SceneObject few = Box();
        // Integer division by 0 throws for the middle entry. The other two give 2 / 2 = 1 and 2 /
        // 1 = 2, and the second logged error is this one.
        few.Fill(new SceneObject("Line").Add<Text>(), [2, 0, 1], static (line, number) => line.Value = $"{2 / number}");
        Assert.Equal(["1", "2"], few.GetAllBelow<Text>().Select(static line => line.Value));
        Assert.Equal(2, Errors.Count);
        Errors.Clear();
    }

    [Fact]
    public void Scrolling_draws_only_the_rows_that_come_into_view()
    {
        UIDataScrollView list = List();
        list.SetItems(Numbers(0, 10000));
        for (int row = 0; row <= 40; row++)
        {
            list.m_ScrollRect.ContentPos = row * 100;
            Step();
        }
        List<UIDataBinder> rows = list.Owner.GetAllBelow<UIDataBinder>(inactiveToo: true);
        Assert.InRange(rows.Count, 6, 8);
        // At the last position, 4000, the view reaches row 45. Rows 0 to 45 are 46, so each was
        // drawn exactly once, although at most 8 row objects serve them all.
        Assert.Equal(46, rows.Sum(static row => ((NumberRow)row.Binder!).Calls.Count(static call => call != "start")));
    }

    [Fact]
    public void Buttons_step_by_whole_items_and_hide_at_the_ends()
    {
        UIDataScrollView list = List();
        UIScrollRect scroll = list.m_ScrollRect;
        (scroll.m_PreButton, scroll.m_NextButton) = (Box().Add<Button>(), Box().Add<Button>());
        (bool, bool) Buttons() => (scroll.m_PreButton.Owner.Active, scroll.m_NextButton.Owner.Active);
        Step();
        Assert.Equal((false, false), Buttons());
        list.SetItems(Numbers(0, 10));
        // Still within the first item, so there is no step back yet. The next step goes to 100,
        // the start of a whole item, and not 100 further to 140.
        scroll.ContentPos = 40;
        Step();
        Assert.Equal((false, true), Buttons());
        scroll.OnNextClicked();
        Pass(.5);
        Assert.Equal((100, (true, true)), (scroll.ContentPos, Buttons()));
        // Item 9 begins at 900, but ten rows of 100 in a view of 520 can't scroll beyond 480,
        // where the next button goes away.
        scroll.ScrollToItem(9, tween: false);
        Step(4);
        Assert.Equal((480, (true, false)), (scroll.ContentPos, Buttons()));
    }

    [Fact]
    public void A_paged_view_asks_only_for_rows_that_it_lacks()
    {
        UIDataPageView view = Templates.Make<UIDataPageView>("DataPages", Screen)!;
        (view.m_TemplateInitiator.m_Template, view.m_NumPerPage) = (Row(), 10);
        view.OnRequestData = (start, end) => m_Asked.Add((start, end));
        view.TotalItemNum = 25;
        // Rows 0 to 14 are there, half of the second page. Turning to it must ask for 15 to 19
        // alone.
        view.SetItems(0, Numbers(0, 15));
        view.m_PageSelector.NextPage();
        Step(2);
        Assert.Equal([10, 11, 12, 13, 14], Shown(view));
        // Page 5 of 3 is held to the last page. Its request ends at 24 rather than 29, because
        // there are 25 rows in total.
        view.m_PageSelector.SetPageNum(5, 3);
        Assert.Equal(("3/3", false), (view.m_PageSelector.m_CurPageText!.Value, view.m_PageSelector.m_NextButton.Owner.Active));
        view.ResetPageIndex();
        view.ClearItems();
        Assert.Equal([(0, 9), (15, 19), (20, 24)], m_Asked);
        Assert.False(view.m_PageSelector.Owner.Active);
    }

    [Fact]
    public void Tabs_are_built_from_rows()
    {
        UIDataTabPage tabs = Templates.Make<UIDataTabPage>("DataTabs", Screen)!;
        (tabs.m_ButtonInitiator.m_Template, tabs.m_PageInitiator.m_Template) = (Row(), Row());
        Templates.Make("TabButton", tabs.m_ButtonInitiator.m_Template.Owner);
        // Buttons carry 0 to 2 and pages 10 to 12, so a shown number tells which page is open:
        // index 0 gives 10, index 2 gives 12.
        tabs.SetItems(Numbers(0, 3), Numbers(10, 3));
        Step(2);
        Assert.Equal([10], Shown(tabs.m_PageInitiator));
        tabs.TabPage.SetSelectedTabIndex(2);
        Assert.Equal([12], Shown(tabs.m_PageInitiator));
    }

    [Fact]
    public void A_link_hands_its_arguments_to_the_popup_that_it_opens()
    {
        UILobby lobby = Templates.Make<UILobby>("Stage", Root)!;
        Button button = Box().Add<Button>();
        Add(button.Owner, new UILinkButton { m_UI = Row().Owner.Add<UIPopup>(), Args = Number(7) });
        button.Click();
        Step(2);
        Assert.Equal([7], Shown(lobby.CurrentPopup()!));
    }

    static CommonDataCollection Number(int number) => CommonDataCollection.Of("number", number);
    static CommonDataCollection.ArrayWrapper Numbers(int first, int count) => CommonDataCollection.Rows("number", Enumerable.Range(first, count));

    /// <summary>
    /// Reads the labels in the order of the scene. Rows whose CanvasGroup has an alpha of 0 are
    /// broken ones and are left out; a row without a CanvasGroup counts as visible.
    /// </summary>
    static int[] Shown(Component list) =>
    [
        .. list.Owner.GetAllBelow<UIDataBinder>().Where(static row => row.Owner.Get<CanvasGroup>() is not { Alpha: 0 })
            .Select(static row => int.Parse(((NumberRow)row.Binder!).m_Label.Value)),
    ];

    static UIDataBinder Row()
    {
        SceneObject row = new("Row") { Size = new(100, 100) };
        new SceneObject("Label", row).Add<Text>();
        return Add(row, new UIDataBinder { m_BindingScript = new DynamicTextAsset(nameof(NumberRow)) });
    }

    /// <summary>Rows of 100 without gaps in a view of 520; a grid has three side by side.</summary>
    UIDataScrollView List(string kind = "DataList")
    {
        // The list is built on a shelf outside the screen, so that size, template and layout are
        // settled before it comes into view with its first frame.
        SceneObject shelf = new("Shelf");
        UIDataScrollView list = Templates.Make<UIDataScrollView>(kind, shelf)!;
        list.Owner.Size = new(320, 520);
        list.m_TemplateInitiator.m_Template = Row();
        LayoutGroup layout = list.m_ScrollRect.Content!.Get<LayoutGroup>()!;
        layout.Padding = default;
        if (layout is GridGroup grid) (grid.CellSize, grid.Spacing) = (new(100), default);
        else ((LineGroup)layout).Spacing = 0;
        shelf.SetParent(Screen, keepWorldPlacement: false);
        Step();
        return list;
    }
}
