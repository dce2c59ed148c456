/*
 * Checks the date and place pickers by reading the texts of their columns and by stepping,
 * dragging, clicking and pressing them. Columns turns a picker into one string per column, so that
 * a whole state fits into one comparison. The place tests share one small table, in which
 * countries, states and cities are missing at different depths. Birthdays start from 1995-01-01
 * unless a usable date is given, and several expected values count from there.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Kd.Picker;

namespace Fletchwise.Ui.Tests.Widgets;

public sealed class PickerTests : IDisposable
{
    /// <summary>
    /// By index, 0 is a country without states, 1 has a state without cities and one with two, and
    /// 2 has a state with neither name nor code. The code 1 stands for both a state and a city, so
    /// codes only mean something within their parent.
    /// </summary>
    private const string Places =
        """
        <Location>
          <CountryRegion Name="Monaco" Code="MCO"/>
          <CountryRegion Name="Japan" Code="JPN">
            <State Name="Tokyo" Code="13"/>
            <State Name="Hokkaido" Code="1"><City Name="Sapporo" Code="1"/><City Name="Otaru" Code="2"/></State>
          </CountryRegion>
          <CountryRegion Name="Iceland" Code="ISL"><State><City Name="Akureyri" Code="7"/></State></CountryRegion>
        </Location>
        """;

    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheBirthdayStandsBetweenItsNeighbours()
    {
        var picker = stage.Page(new DatePickerGroupNew());
        // The chosen value is the third of five. Months and days run round at their ends, so
        // December stands before January.
        Assert.Equal(["1993 1994 1995 1996 1997", "11 12 1 2 3", "30 31 1 2 3"], Columns<DatePickerNew>(picker));

        // One slot is 38 units high; a long drag in one go still steps once.
        picker._selectDate = new(1995, 1, 31);
        stage.Drag(picker.GameObject.GetAllBelow<DatePickerNew>().ElementAt(1).GameObject, 0, 80);
        // January 31 becomes February 28, the last day of that month in 1995, and the days after
        // it begin again at 1.
        Assert.Equal(["1993 1994 1995 1996 1997", "12 1 2 3 4", "26 27 28 1 2"], Columns<DatePickerNew>(picker));

        picker._selectDate = new(1950, 1, 1);
        // Years don't run round. The two slots before the first year are empty texts, which the
        // join turns into two leading spaces.
        Assert.Equal("  1950 1951 1952", Columns<DatePickerNew>(picker)[0]);
        picker.GameObject.GetAllBelow<DatePickerNew>().First().Step(-1);
        Assert.Equal("1950-01-01", picker.GetSelectDateStr());
    }

    /// <summary>
    /// The first year to choose is 1950, so a day earlier falls back to the default, as does a text
    /// in another format.
    /// </summary>
    [Theory]
    [InlineData("1987-06-05", "1987-06-05")]
    [InlineData("1949-12-31", "1995-01-01")] // nothing there could be chosen
    [InlineData("5.6.1987", "1995-01-01")]
    public void ABirthdayBeginsWhereItIsKnown(string known, string shown)
        => Assert.Equal(shown, new DatePickerGroupNew(known).GetSelectDateStr());

    [Fact]
    public void ADialogStandsOverItsScreenAndTellsTheDateWhenItIsGone()
    {
        var told = new List<string>();
        var screen = stage.Page(new Space());
        // The callback writes down both the date and whether the picker is destroyed, so True
        // proves that the dialog closes before it tells.
        new DatePickerGroupNew { onEnter = picker => told.Add($"{picker.GetSelectDateStr()} {picker.IsDestroyed}") }.Open(screen);
        stage.Advance(0.3f);
        Assert.Equal(1, stage.Find<DatePickerGroupNew>()?.Canvas?.SortOrder);

        stage.Click("common_done");
        Assert.Equal(["1995-01-01 True"], told);
        Assert.True(screen.Exists());
    }

    [Fact]
    public void AWheelCarriesTheWholeDateAndEndsWithItsRange()
    {
        var picker = stage.Page(new DatePickerGroup { selectDate = new(2000, 1, 31), maxDate = new(2000, 3, 1) });
        Assert.Equal("2000", Columns<DatePicker>(picker)[0]);

        // To the next day by hand, and then to the next month by its arrow: that would be the first of March.
        stage.Drag(picker.GameObject.GetAllBelow<DatePicker>().Last().GameObject, 0, 41);
        // January 31 plus one day carries into the month, whose column was not touched.
        Assert.Equal("2000-02-01", picker.GetSelectDateStr());
        picker.GameObject.GetAllBelow<DatePicker>().ElementAt(1).Step(1);
        // This step would lead to March 2, past maxDate, and so changes nothing.
        picker.GameObject.GetAllBelow<DatePicker>().ElementAt(2).Step(1);
        Assert.Equal("2000-03-01", picker.GetSelectDateStr());
    }

    [Fact]
    public void AClickChoosesAndWhoPressesOnGoesFar()
    {
        var picker = stage.Page(new DatePickerGroupNew());
        var year = picker.GameObject.GetAllBelow<DatePickerNew>().First();
        // Two slots of 38 above the middle stands the year two before 1995.
        stage.Click(year.GameObject, 0, 2 * 38);
        Assert.Equal("1993-01-01", picker.GetSelectDateStr());
        // The steps grow although 2.5 seconds pass between presses. Their sum is 17, which leads
        // from 1993 to 2010.
        for (var i = 0; i < 6; i++) // 1, 1, 1, 2, 4 and 8
        {
            stage.Advance(2.5f); // as long as a bow takes to be drawn and aimed
            year.Press(1);
        }

        Assert.Equal("2010-01-01", picker.GetSelectDateStr());
        year.Press(-1);
        // Twenty growing steps would go far beyond the last year, 2060, where the column stops.
        for (var i = 0; i < 20; i++) year.Press(1);
        Assert.Equal("2060-01-01", picker.GetSelectDateStr());

        var places = stage.Page(new LocationPickerGroup(Places, "JPN", "1"));
        stage.Click(places.GameObject.GetAllBelow<LocationPicker>().Last().GameObject, 0, 40);
        Assert.Equal("Otaru", places.selectLocation.GetCity().Name);
    }

    /// <summary>
    /// Where a level has no entries, index 0 stands for nothing chosen and is valid; 1 is not. The
    /// table has three countries, so index 3 lies just past its end.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, true)] // a country without states
    [InlineData(0, 0, 1, false)]
    [InlineData(1, 0, 0, true)] // a state without cities
    [InlineData(1, 1, 1, true)]
    [InlineData(1, 1, 2, false)]
    [InlineData(1, 2, 0, false)]
    [InlineData(3, 0, 0, false)]
    [InlineData(-1, 0, 0, false)]
    public void PlacesAreValidAsFarAsTheTableGoes(int country, int state, int city, bool isValid)
        => Assert.Equal(isValid, new LocationInfo(new LocationParser(Places), country, state, city).IsValid());

    /// <summary>
    /// An unknown code leaves its own name and those below it empty, and case matters. The empty
    /// code does match the state without one, so its city is still found.
    /// </summary>
    [Theory]
    [InlineData("JPN", "1", "2", "Japan,Hokkaido,Otaru")]
    [InlineData("JPN", "1", "9", "Japan,Hokkaido,")]
    [InlineData("JPN", "9", "1", "Japan,,")]
    [InlineData("ISL", "", "7", "Iceland,,Akureyri")]
    [InlineData("jpn", "1", "2", ",,")]
    public void StoredCodesAreNamed(string country, string state, string city, string names)
    {
        var found = new LocationParser(Places).ParseNameByCode(country, state, city);
        Assert.Equal(names, $"{found.Country},{found.State},{found.City}");
    }

    private static string[] Columns<T>(PickerGroup picker) where T : PickerColumn
        => [.. picker.GameObject.GetAllBelow<T>().Select(static column => string.Join(' ', Shown.Texts(column.GameObject)))];
}
