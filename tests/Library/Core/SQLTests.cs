using Lu;

namespace Fletchwise.Library.Tests.Core;

public sealed class SQLTests
{
    private readonly RecordingDatabase database = new();

    [Fact]
    public void StatementsOfOneChainRunTogether()
    {
        var log = new SQL.Table<Log>(database);
        const string Insert = "INSERT INTO Log(Timestamp, log) VALUES(?,?);";
        log.Insert(new Log(1, "a")).Insert(new Log(2, "b")).Delete.Execute();
        Assert.Equal([Insert + Insert + "DELETE FROM Log; | 1 | a | 2 | b"], database.Statements);
        Assert.Equal("SELECT log FROM Log", log.Select.CommandQuery("log").ToString());
    }

    [Fact]
    public void RowsAreCounted()
    {
        database.Rows = 12;
        Assert.Equal(12, new SQL.Table<Log>(database).ExecuteCount);
        Assert.Equal(["SELECT COUNT(*) FROM Log"], database.Statements);
    }

    [Fact]
    public void TheDatabaseAssignsAKeyThatIsZero()
    {
        var shots = new SQL.Table<Shot>(database);
        shots.Insert(new Shot { Ring = 9 }).Execute();
        shots.Insert(new Shot { Id = 5, Ring = 10 }).Execute();
        Assert.Equal(
            ["INSERT INTO Shot(Ring) VALUES(?); | 9", "INSERT INTO Shot(Id, Ring) VALUES(?,?); | 5 | 10"],
            database.Statements);
        Assert.Equal("SQL does not support multi-field AutoIncrement",
            Assert.Throws<SQL.LuAutoIncrementException>(() => new SQL.Table<TwoKeys>(database)).Message);
    }

    [Fact]
    public void OnlyAColumnCanOrderATrim()
        => Assert.Throws<ArgumentException>(() => new SQL.Table<Log>(database).Delete.MoreThan("log; DROP TABLE Log", 1));

    [Theory]
    [InlineData(101000, 2)]
    [InlineData(101001, 3)]
    public void TheLogIsTrimmedWhenItHasGrownByAThousandRows(int rows, int statements)
    {
        database.Rows = rows;
        Log.SQLLog = new SQL.Table<Log>(database);
        try
        {
            Log.Write("x");
        }
        finally
        {
            Log.SQLLog = null;
        }
        Assert.Equal(statements, database.Statements.Count);
        if (statements == 3) Assert.Equal("DELETE FROM Log beyond the newest 100000 by Timestamp;", database.Statements[2]);
    }

    private sealed class Shot
    {
        [SQL.AutoIncrement] public long Id { get; set; }
        public int Ring { get; set; }
    }

    private sealed class TwoKeys
    {
        [SQL.AutoIncrement] public long A { get; set; }
        [SQL.AutoIncrement] public long B { get; set; }
    }
}
